import { readdirSync } from 'node:fs';

/** A route or a page of the workbench. */
export interface Stop {
  /** The folder of its routes. */
  root: string;
  /** As in "/leads/[id]". */
  route: string;
}

function stopsIn(root: string): Stop[] {
  return readdirSync(root, { recursive: true, encoding: 'utf8' })
    .map((file) => `/${file.replaceAll('\\', '/')}`)
    .filter((file) => /\/[^_+/][^/]*\.tsx$/.test(file))
    .sort()
    .map((file) => ({ root, route: file.replace(/\/\(\w+\)|(\/index)?\.tsx$/g, '') || '/' }));
}

const APP = './src/routes';
export const WORKBENCH = './workbench/routes';

export const nameOf = ({ root, route }: Stop) => (root === APP ? route : `workbench${route}`);

const isHeavy = ({ route }: Stop) => /\[|new$/.test(route);

/** Details and editors first, so that dealing the stops out in turn spreads those evenly. */
export const STOPS: readonly Stop[] = [...stopsIn(APP), ...stopsIn(WORKBENCH)].sort(
  (a, b) => Number(isHeavy(b)) - Number(isHeavy(a)),
);
