/** The order of a desk's to-dos: the most urgent first. */
export const TODO_RANK = { error: 0, warning: 1, normal: 2 } as const;

export type TodoTone = keyof typeof TODO_RANK;
