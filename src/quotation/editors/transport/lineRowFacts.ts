/*
 * Works out what one line's row displays, from the line and a little context of the trip. The
 * status is settled first, since the row's problem flag is read off its tone, while titles, facts
 * and totals come from the transport models.
 */
import { getMode } from '@/models/transport/getMode';
import { lineTotals } from '@/models/transport/lineTotals';
import { isSic, type TransportLine } from '@/models/transport/TransportLine';
import { transportIssues } from '@/models/transport/transportIssues';
import { lineFacts, lineTitle } from '@/models/transport/transportTexts';

import { signedMargin, type TonedText } from '../price/marginTexts';
import { MODE_GLYPH } from './modeGlyph';

export type LineRowContext = {
  tripDays: number;
  currency: string;
  /** What a cab from outside the fleet is called. */
  hired: string;
};

/**
 * The first issue displaces the margin, so a row never shows both. Without an issue, a margin
 * needs a cost and a selling price above 0: cost 800 with sell 0 gives null.
 */
function statusOf(line: TransportLine, { tripDays, currency }: LineRowContext): TonedText | null {
  const [problem] = transportIssues(line, tripDays);
  if (problem) return { text: problem, tone: 'warning' };
  const { cost, sell, margin, marginPct } = lineTotals(line);
  return cost > 0 && sell > 0 ? signedMargin(margin, currency, ` margin (${marginPct.toFixed(0)}%)`) : null;
}

/** What the row of a line says, under the day on which it starts. */
export function lineRowFacts(line: TransportLine, context: LineRowContext) {
  const mode = getMode(line.mode);
  // The count goes before the title for fleet modes priced per vehicle, and from 2 up: a quantity
  // of 3 reads "3 × " and the title, a quantity of 1 the title alone.
  const countsVehicles = mode.fromFleet && !isSic(line) && line.pricingBasis === 'per_vehicle' && line.quantity > 1;
  const cab = line.vehicleId ? 'From your fleet' : context.hired;
  const status = statusOf(line, context);
  // For a line that starts on day 3, the fact that reads exactly "Day 3" is dropped, because the
  // row already sits under that day. A fact worded in another way stays.
  return {
    mark: MODE_GLYPH[mode.key],
    source: mode.fromFleet ? cab : mode.label,
    title: countsVehicles ? `${line.quantity} × ${lineTitle(line)}` : lineTitle(line),
    facts: lineFacts(line).filter((fact) => fact !== `Day ${line.validityStartDay}`),
    status,
    hasProblem: status?.tone === 'warning',
    sell: lineTotals(line).sell,
  };
}
