type Keyed = { key: string };

/** The line in place of the one with its key, or at the end. */
export function withLine<Line extends Keyed>(lines: readonly Line[], line: Line): Line[] {
  return withLineAt(
    lines,
    lines.findIndex(({ key }) => key === line.key),
    line,
  );
}

export function withoutLine<Line extends Keyed>(lines: readonly Line[], key: string): Line[] {
  return lines.filter((line) => line.key !== key);
}

/** The line in that place, or at the end where the list has no such place. */
export function withLineAt<Line>(lines: readonly Line[], index: number, line: Line): Line[] {
  return index in lines ? lines.map((old, place) => (place === index ? line : old)) : [...lines, line];
}

export function withoutLineAt<Line>(lines: readonly Line[], index: number): Line[] {
  return lines.filter((_, place) => place !== index);
}

export function withLineAfter<Line>(lines: readonly Line[], index: number, line: Line): Line[] {
  return [...lines.slice(0, index + 1), line, ...lines.slice(index + 1)];
}

/** A step off either end changes nothing. */
export function withLineMoved<Line>(lines: readonly Line[], index: number, step: number): Line[] {
  const [line, neighbour] = [lines[index], lines[index + step]];
  if (line === undefined || neighbour === undefined) return [...lines];
  return withLineAt(withLineAt(lines, index, neighbour), index + step, line);
}
