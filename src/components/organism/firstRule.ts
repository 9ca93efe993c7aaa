export type Rule<Item, Answer> = { when: (item: Item) => boolean; do: (item: Item) => Answer };

/** What the first rule that fits an item says; nothing when none does. */
export const firstRule = <Item, Answer>(rules: readonly Rule<Item, Answer>[], item: Item): Answer | undefined =>
  rules.find(({ when }) => when(item))?.do(item);
