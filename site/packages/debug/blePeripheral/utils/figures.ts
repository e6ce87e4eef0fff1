export const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** Over nothing it is 0, as is the percentage. */
export const mean = (values: number[]) => (values.length ? sum(values) / values.length : 0);

export const percentage = (part: unknown[], all: unknown[]) => (all.length ? (part.length / all.length) * 100 : 0);
