/** For the phone's buttons that stand under a question of the app's. */
export function inAppLanguage<Words>(words: { en: Words } & Record<string, Words>): Words {
  return words[document.documentElement.lang] ?? words.en;
}
