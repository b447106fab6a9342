import type { Fault } from '@service/World';

/** Keeps the next such call waiting until the test lets it go on, however slow the machine is. */
export function holdBack({ faults }: { faults: Fault[] }, fault: Fault): () => void {
  let letGo = () => {};
  const until = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  faults.push({ ...fault, until });
  return letGo;
}
