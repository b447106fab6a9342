/** Fails where the work takes longer. It goes on, but nobody waits for it. */
export function withinLimit<T>(work: Promise<T>, milliseconds: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('It took too long.')), milliseconds);
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}
