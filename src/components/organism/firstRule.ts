export type Rule<Item, Answer> = { when: (item: Item) => boolean; do: (item: Item) => Answer };

/** The answer of the first rule that fits an item; `undefined` if none does. */
export const firstRule = <Item, Answer>(rules: readonly Rule<Item, Answer>[], item: Item): Answer | undefined =>
  rules.find(({ when }) => when(item))?.do(item);
