import type { Bundle } from '../catalogue.model';
import { shelf, translated } from '../rows';

function bundle(type: Bundle['type'], categoryId: string | undefined, label: string, details?: string) {
  return { bundle: { type, categoryId, label: translated(label), details: details ? translated(details) : undefined } };
}

const FROM_TWO =
  'Der Rabatt gilt ab zwei Stück desselben Produkts. | Le rabais s’applique dès deux pièces du même produit. | Lo sconto vale a partire da due pezzi dello stesso prodotto. | The discount applies to two or more of the same product.';
const AT_THE_TILL =
  'Gilt nur in den Filialen. Der Rabatt wird an der Kasse abgezogen. | Valable uniquement en magasin. Le rabais est déduit à la caisse. | Valido solo nei negozi. Lo sconto viene dedotto alla cassa. | In stores only. The discount is taken off at the till.';

// Each only announces a promotion: what the articles really cost stands on their own shelves.
// prettier-ignore
export const BUNDLES = shelf(undefined, [{ rating: undefined }], [
  ['9001', '🥫', 'Alle Konserven und Saucen | Toutes les conserves et sauces | Tutte le conserve e le salse | All tins and sauces', '1 piece', 0, 'CH', bundle('bundle', 'm_0142', '20% ab 2 Stück | 20% dès 2 pièces | 20% da 2 pezzi | 20% off 2 or more', FROM_TWO)],
  ['9002', '🪥', 'Die ganze Zahnpflege | Tous les soins dentaires | Tutta l’igiene orale | All dental care', '1 piece', 0, 'CH', bundle('supermarket', 'm_0336', '25% Rabatt | 25% de rabais | 25% di sconto | 25% off')],
  ['9003', '🪴', 'Alles für Garten und Grill | Tout pour le jardin et le gril | Tutto per giardino e grill | Everything for garden and barbecue', '1 piece', 0, 'CH', { campaign: 'megaStore' }, bundle('megastore', 'm_0284', '30% Rabatt | 30% de rabais | 30% di sconto | 30% off')],
  ['9004', '🍷', 'Alle Clubweine | Tous les vins du club | Tutti i vini del club | All club wines', '1 piece', 0, 'CH', bundle('uvalia', 'm_2509', '25% Rabatt | 25% de rabais | 25% di sconto | 25% off')],
  ['9005', '🐈', 'Alles für die Katze | Tout pour le chat | Tutto per il gatto | Everything for cats', '1 piece', 0, 'CH', { points: { times: 10 } }, bundle('zelvopoints', 'm_0286', '10-fache Punkte | Points ×10 | Punti ×10 | 10× points')],
  ['9006', '✨', 'Neu im Regal | Nouveau en rayon | Nuovo sugli scaffali | New on the shelves', '1 piece', 0, 'CH', bundle('newArrival', 'm_1061', 'Jetzt probieren | À découvrir | Da provare | Try them now')],
  ['9007', '📚', 'Alle Kochbücher | Tous les livres de cuisine | Tutti i libri di cucina | All cookery books', '1 piece', 0, 'CH', bundle('supermarket', undefined, '20% Rabatt | 20% de rabais | 20% di sconto | 20% off', AT_THE_TILL)],
]);
