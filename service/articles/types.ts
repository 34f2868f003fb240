/** A text in Chinese and English. Each line is a paragraph; "# " begins a heading, "- " a point of a list. */
export interface ArticleText {
  /** The content number that the app requests. */
  no: number;
  title: readonly [zh: string, en: string];
  text: readonly [zh: string, en: string];
}
