/**
 * Holds the texts and figures that an article takes over from its category. In general-facts.ts,
 * rulesFor looks up the categories on the article's path in DEPARTMENTS, takes the deepest entry
 * and falls back on ELSEWHERE. From that entry generalFacts reads the description, the storage
 * advice and the days of freshness, while ecoGradeOf reads the footprint from which the eco grade
 * starts. A text is one string with German, French, Italian and English in this order, parted by a
 * vertical bar, and translated picks them apart by language.
 */
const DRY =
  'Trocken und vor Licht geschützt lagern. | À conserver au sec et à l’abri de la lumière. | Conservare all’asciutto e al riparo dalla luce. | Store in a dry place, away from light.';
/**
 * Departments as different as m_0110, m_0160 and m_0180 share this text, so new wording has to
 * suit them all. For an article flagged as chilled or frozen generalFacts leaves it out, which
 * means that in m_0180 it shows only for an article with neither flag. The apostrophes are
 * typographic: a straight one in the French or Italian part would end the single-quoted string
 * early.
 */
const COOL =
  'Kühl und vor Sonne geschützt lagern. | À conserver au frais et à l’abri du soleil. | Conservare al fresco e al riparo dal sole. | Store in a cool place, out of the sun.';
/**
 * Used by m_0100 alone, since the advice on washing would not suit the cheese or the drinks that
 * share COOL. The four parts give the same advice, so a change to one language calls for the same
 * change in the other three. It goes with a guarantee of 3 days in that department.
 */
const FRESH =
  'Kühl lagern und erst kurz vor dem Essen waschen. | À garder au frais et à laver juste avant de consommer. | Tenere al fresco e lavare solo prima del consumo. | Keep cool, and wash just before eating.';
/**
 * Used by m_0120 alone, the one department with food that is told to stay in its paper rather than
 * in a cool or dark place. An article there that is flagged as frozen does not show it, because
 * generalFacts then gives no storage text at all.
 */
const BREAD =
  'Bei Raumtemperatur im Papier aufbewahren. | À conserver dans son papier, à température ambiante. | Conservare nella sua carta a temperatura ambiente. | Keep in its paper at room temperature.';
/**
 * Serves the departments m_0282, m_0333 and m_0368 as well as ELSEWHERE, none of which has a
 * footprint or a guaranteed freshness. Unlike DRY it says nothing about light. This constant and
 * the four above must stay ahead of the tables: those read them while the module loads, and a
 * const that is read before its own line has run throws an error.
 */
const INDOORS =
  'Trocken und bei Raumtemperatur aufbewahren. | À conserver au sec et à température ambiante. | Conservare all’asciutto e a temperatura ambiente. | Keep dry and at room temperature.';

/**
 * An entry counts as a whole: rulesFor takes one and never fills its gaps from a category higher
 * up, so a deeper entry without a footprint hides the one above it. The footprint is an index into
 * ECO_GRADES and must be a whole number. With 4, a foreign article without a label gets B; a Swiss
 * one drops to 2 and gets A−; one that is organic too reaches 0, which is A+. Leaving it out means
 * that there is no grade, which is not the same as 0, the best one.
 */
export interface Department {
  /** Holds for every article in it. */
  description: string;
  /** For what is neither chilled nor frozen. */
  storage: string;
  /** In days. */
  guaranteedFresh?: number;
  /** For an article without a label and from abroad: from 0, the best grade, to 14. */
  footprint?: number;
}

/**
 * What rulesFor falls back on when no category on the article's path has an entry, so its callers
 * can take the fields apart without a check. It has no footprint, hence ecoGradeOf gives no grade,
 * the product record carries no eco score and the address of the eco score document answers that
 * there is none. A new food category therefore needs an entry of its own in DEPARTMENTS, or one on
 * a level above it, before its articles can be graded.
 */
export const ELSEWHERE: Department = {
  storage: INDOORS,
  description:
    'Von unserem Einkaufsteam ausgesucht und im Alltag erprobt. | Choisi par notre équipe d’achat et testé au quotidien. | Scelto dal nostro team acquisti e provato nella vita di tutti i giorni. | Picked by our buyers and tried out in everyday life.',
};

/** By category, on any level of the tree. The lowest one counts. */
// prettier-ignore
export const DEPARTMENTS: Partial<Record<string, Department>> = {
  m_0100: { storage: FRESH, guaranteedFresh: 3, footprint: 4, description: 'Reif geerntet und am Morgen deiner Lieferung von Hand ausgesucht. Grösse und Form sind so verschieden, wie die Natur sie macht. | Récolte à maturité et tri à la main le matin de votre livraison. Taille et forme varient au gré de la nature. | Raccolta a piena maturazione e selezione a mano la mattina della consegna. Forma e dimensioni variano come vuole la natura. | Harvested ripe and picked out by hand on the morning of your delivery. Size and shape vary as nature intended.' },
  m_0110: { storage: COOL, guaranteedFresh: 7, footprint: 8, description: 'Von Höfen, deren Tiere regelmässig ins Freie kommen, und auf kurzem Weg zu dir. | De fermes où les animaux sortent régulièrement, et chez vous par le plus court chemin. | Da fattorie in cui gli animali escono regolarmente all’aperto, e a casa tua per la via più breve. | From farms whose animals are regularly outdoors, and brought to you by the shortest route.' },
  m_0120: { storage: BREAD, guaranteedFresh: 2, footprint: 5, description: 'In der Nacht gebacken, mit viel Zeit für den Teig und ohne Konservierungsstoffe. | Cuisson de nuit, une pâte qui prend son temps et aucun agent conservateur. | Cottura notturna, un impasto che ha tutto il suo tempo e nessun conservante. | Baked overnight, with plenty of time for the dough and no preservatives.' },
  m_0130: { storage: COOL, guaranteedFresh: 3, footprint: 14, description: 'Von Betrieben, die wir kennen und regelmässig besuchen. Die Kühlkette hält bis an deine Tür. | D’exploitations que nous connaissons et visitons régulièrement. La chaîne du froid tient jusqu’à votre porte. | Da aziende che conosciamo e visitiamo regolarmente. La catena del freddo arriva fino alla tua porta. | From producers we know and visit regularly. The cold chain holds all the way to your door.' },
  m_0170: { storage: COOL, guaranteedFresh: 10, footprint: 10, description: 'Nach überliefertem Rezept gekäst. Eine halbe Stunde vor dem Essen aus dem Kühlschrank nehmen, dann entfaltet sich das Aroma. | Une recette transmise de génération en génération. À sortir du réfrigérateur une demi-heure avant le repas pour libérer les arômes. | Una ricetta tramandata da generazioni. Togliere dal frigorifero mezz’ora prima di servire, così l’aroma si sprigiona. | Made to a recipe handed down for generations. Take it out of the fridge half an hour before eating to bring out the flavour.' },
  m_0215: { storage: COOL, guaranteedFresh: 2, footprint: 12, description: 'Am Tag der Lieferung an unserer Theke zugeschnitten, genau so, wie du es bestellst. | Découpe à notre comptoir le jour de la livraison, exactement selon votre commande. | Taglio al nostro banco il giorno della consegna, proprio come lo ordini. | Prepared at our counter on the day of delivery, exactly as you order it.' },
  m_0180: { storage: COOL, guaranteedFresh: 60, footprint: 8, description: 'Direkt nach der Herstellung schockgefroren. Nach dem Auftauen nicht wieder einfrieren. | Surgélation dès la fabrication. Ne pas recongeler après décongélation. | Surgelazione subito dopo la produzione. Non ricongelare dopo lo scongelamento. | Flash-frozen as soon as it is made. Do not refreeze once thawed.' },
  m_0140: { storage: DRY, guaranteedFresh: 90, footprint: 5, description: 'Gehört in jeden Vorratsschrank: lange haltbar und zur Hand, wenn es schnell gehen muss. | Un indispensable du garde-manger, qui se conserve longtemps et dépanne quand le temps presse. | Non può mancare in dispensa: si conserva a lungo ed è a portata di mano quando il tempo stringe. | One for every larder: it keeps for ages and is to hand when time is short.' },
  m_0150: { storage: DRY, guaranteedFresh: 45, footprint: 9, description: 'Für die Pause, den Apéro oder einfach so. Am besten schmeckt es geteilt. | Pour la pause, l’apéritif ou juste pour le plaisir. C’est encore meilleur à partager. | Per la pausa, l’aperitivo o senza un motivo. In compagnia ha un sapore migliore. | For a break, with drinks or for no reason at all. Best when shared.' },
  m_0160: { storage: COOL, guaranteedFresh: 30, footprint: 5, description: 'Gut gekühlt am besten. Das Tragen übernehmen wir, bis vor deine Wohnungstür. | À servir bien frais. Nous nous chargeons de porter, jusqu’à votre palier. | Da servire ben fresco. A portarlo ci pensiamo noi, fino al tuo pianerottolo. | Best well chilled. We do the carrying, right up to your door.' },
  m_0190: { storage: COOL, guaranteedFresh: 7, footprint: 3, description: 'Rein pflanzlich und so vielseitig, dass am Tisch niemand etwas vermisst. | Entièrement végétal, et si polyvalent que rien ne manque à table. | Tutto vegetale, e così versatile che a tavola non manca nulla. | Entirely plant-based, and so versatile that nobody at the table misses a thing.' },
  m_0200: { storage: DRY, guaranteedFresh: 120, footprint: 9, description: 'In kleinen Mengen verarbeitet und sofort aromadicht verpackt. | Une préparation en petites quantités, aussitôt emballée pour préserver l’arôme. | Lavorazione in piccole quantità e confezionamento immediato, per conservare l’aroma. | Made in small batches and sealed at once to keep the aroma in.' },
  m_0210: { storage: COOL, guaranteedFresh: 2, footprint: 9, description: 'Täglich frisch zubereitet und in wenigen Minuten auf dem Tisch. | Une préparation du jour, sur la table en quelques minutes. | Preparazione fresca ogni giorno, in tavola in pochi minuti. | Freshly made every day and on the table in minutes.' },
  m_2520: { storage: COOL, description: 'In der Kupferblase gebrannt. Wir verkaufen Spirituosen nur an Personen ab 18 Jahren. | Distillation en alambic de cuivre. Nous ne vendons de spiritueux qu’aux personnes de 18 ans et plus. | Distillazione in alambicco di rame. Vendiamo superalcolici solo a chi ha almeno 18 anni. | Distilled in a copper still. We sell spirits only to people aged 18 or over.' },
  m_0282: { storage: INDOORS, description: 'Mit Schweizer Stecker und zwei Jahren Garantie. Dein altes Gerät nehmen wir kostenlos zurück. | Avec fiche suisse et deux ans de garantie. Nous reprenons gratuitement votre ancien appareil. | Con spina svizzera e due anni di garanzia. Ritiriamo gratis il tuo vecchio apparecchio. | With a Swiss plug and a two-year guarantee. We take your old appliance back free of charge.' },
  m_0333: { storage: INDOORS, description: 'Für die tägliche Pflege, ohne Mikroplastik und ohne Tierversuche. | Pour les soins quotidiens, sans microplastiques ni tests sur les animaux. | Per la cura quotidiana, senza microplastiche né test sugli animali. | For everyday care, free from microplastics and animal testing.' },
  m_0368: { storage: INDOORS, description: 'Auf Schadstoffe geprüft und von Familien getestet. | Sans substances nocives, et testé par des familles. | Senza sostanze nocive, e testato dalle famiglie. | Checked for harmful substances and tested by families.' },
  m_0928: { storage: 'Stiele schräg anschneiden und das Wasser alle zwei Tage wechseln. | Couper les tiges en biais et changer l’eau tous les deux jours. | Tagliare i gambi in diagonale e cambiare l’acqua ogni due giorni. | Cut the stems at an angle and change the water every other day.', guaranteedFresh: 5, description: 'Am Liefertag gebunden und im Wasser transportiert. | Des fleurs liées le jour de la livraison et transportées dans l’eau. | Fiori legati il giorno della consegna e trasportati in acqua. | Tied on the day of delivery and carried in water.' },
  m_0930: { storage: COOL, guaranteedFresh: 4, footprint: 4, description: 'Direkt von einem Biohof in deiner Nähe, ohne Umweg über ein Lager. | Directement d’une ferme bio près de chez vous, sans passer par un entrepôt. | Direttamente da una fattoria bio vicino a te, senza passare da un magazzino. | Straight from an organic farm near you, with no warehouse in between.' },
};
