/** Between two long steps of work, so that a slow phone can draw and answer there. */
export const nextTask = () => new Promise<void>((resolve) => setTimeout(resolve));
