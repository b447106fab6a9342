import type { Fault, World } from '@service/World';

/** The next save is carried out, but its answer is lost, and no call comes through any more until the faults are gone. */
export function offlineOnceStored(world: World, save: Pick<Fault, 'path' | 'method'>, isStored: () => boolean): void {
  const offline = {
    get path() {
      return isStored() ? '/' : 'no call';
    },
    drop: true,
    times: 99,
  };
  world.faults.push({ ...save, drop: true, afterwards: true }, offline);
}
