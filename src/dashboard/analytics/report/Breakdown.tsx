/*
 * Shows a report's table as a ranked list, with chips to change the dimension, a total and notes.
 * Breakdown puts the leading column first, measures the bars and holds which row is open; Row only
 * draws what it is given and reports a press. Choosing a chip clears that local state and hands
 * the key to the parent, which supplies the next report.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import Animated, { FadeIn, LinearTransition } from 'react-native-reanimated';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { ChipRow } from '@/ui/list/ChipRow';
import { useLargeText } from '@/ui/rows/useLargeText';

import { isNumber, ratio, toTenths } from '../../figures';
import { OLD_FIGURES } from '../../kit/CardRead';
import type { AnalyticsReport, BreakdownColumn, BreakdownRow, Hue } from '../AnalyticsReport';
import { formatFigure } from '../metrics';
import { RankedLine } from '../RankedLine';

/**
 * With nine rows, eight show and the button offers all 9; with eight there is no button.
 */
const FIRST_ROWS = 8;

interface BreakdownProps {
  report: AnalyticsReport;
  /** Another range or dimension is on its way. */
  isOld: boolean;
  /**
   * Tints the bars of all rows alike.
   */
  hue: Hue;
  /**
   * Undefined until one is chosen. The chips then mark the report's own dimension, or the first
   * one offered.
   */
  dimension: string | undefined;
  onDimension: (key: string) => void;
}

/** A report's table, cut by one dimension. */
export function Breakdown({ report, isOld, hue, dimension, onDimension }: BreakdownProps) {
  const { primaryStrong } = useTheme();
  const [showsAll, setShowsAll] = useState(false);
  // Kept by id and not by position, so at most one row is open and it stays the same row if the
  // order changes. Nothing resets it when only the range changes.
  const [openId, setOpenId] = useState<string | null>(null);
  const { table, dimensions, currency } = report;
  // Stands below the hooks, since React needs them called in the same order on every render, with
  // a table or without.
  if (!table) return null;

  const { rows, totals } = table;
  // The column marked share leads, else the first. It gives each row its main figure and the table
  // its total; a table without columns has neither.
  const lead = table.columns.find(({ share }) => share) ?? table.columns[0];
  // The lead moves to the front and the others keep their order, which Row relies on when it reads
  // columns by position.
  const columns = lead ? [lead, ...table.columns.filter((column) => column !== lead)] : [];
  // The 0 covers a table without rows, where the maximum would be minus infinity. A row without a
  // share counts as 0.
  const largest = Math.max(0, ...rows.map(({ _share }) => _share ?? 0));

  // This component stays mounted from one dimension to the next, so an expanded list and an open
  // row would otherwise carry over to rows of another kind.
  const cutBy = (key: string) => {
    setShowsAll(false);
    setOpenId(null);
    onDimension(key);
  };

  return (
    <View className="gap-2">
      {dimensions.length > 1 && (
        <View className="-mx-4 -mt-2">
          <ChipRow
            options={dimensions.map(({ key, label }) => ({ value: key, label }))}
            value={dimension || report.dimension || dimensions[0]?.key || ''}
            onChange={cutBy}
          />
        </View>
      )}
      {rows.length === 0 && (
        <Text className="type-body-md py-4 text-caption">Nothing to break down in this period.</Text>
      )}
      <View key={report.dimension} className={isOld ? OLD_FIGURES : ''}>
        {(showsAll ? rows : rows.slice(0, FIRST_ROWS)).map((row, i) => (
          <Row
            key={row.id}
            row={row}
            rank={i + 1}
            columns={columns}
            currency={currency}
            hue={hue}
            bar={ratio(row._share, largest)}
            isOpen={row.id === openId}
            onToggle={() => setOpenId(row.id === openId ? null : row.id)}
          />
        ))}
      </View>
      {rows.length > FIRST_ROWS && (
        <Pressable
          role="button"
          aria-label={showsAll ? 'Show fewer' : `Show all ${rows.length}`}
          className="min-h-11 flex-row items-center justify-center gap-1 rounded-full active:bg-surface-container"
          onPress={() => setShowsAll(!showsAll)}
        >
          <Text className="type-label-lg font-semibold text-primary-strong">
            {showsAll ? 'Show fewer' : `Show all ${rows.length}`}
          </Text>
          <Icon name={showsAll ? 'chevron-up' : 'chevron-down'} size={16} color={primaryStrong} />
        </Pressable>
      )}
      {table.truncated && (
        <Text className="type-body-sm text-caption">
          {`The ${rows.length} largest of ${table.totalRows}. The rest are on the web report.`}
        </Text>
      )}
      {totals && lead && (
        <View className="flex-row flex-wrap justify-between gap-x-3 border-outline-variant border-t pt-3">
          <Text className="type-title-md font-semibold text-on-surface">Total</Text>
          <Text className="type-title-md font-semibold text-on-surface tabular-nums">
            {formatFigure(lead.format, totals[lead.key], currency)}
          </Text>
        </View>
      )}
      {!!table.note && <Text className="type-body-sm text-caption">{table.note}</Text>}
    </View>
  );
}

interface RowProps {
  row: BreakdownRow;
  rank: number;
  /** The lead column first. */
  columns: readonly BreakdownColumn[];
  /**
   * When undefined, formatFigure falls back to INR.
   */
  currency: string | undefined;
  hue: Hue;
  /**
   * Measured against the largest row, unlike the written share, which is of the total. With 60% at
   * the top, a row of 30% has a half-filled bar.
   */
  bar: number;
  isOpen: boolean;
  onToggle: () => void;
}

function Row({ row, rank, columns, currency, hue, bar, isOpen, onToggle }: RowProps) {
  const { caption } = useTheme();
  const isLarge = useLargeText();
  // Full by default, for the main figure and the opened panel; only the second line asks for
  // compact amounts.
  const figure = ({ format, key }: BreakdownColumn, compact = false) =>
    formatFigure(format, row[key], currency, compact);
  const value = columns[0] ? figure(columns[0]) : '';
  // Empty when the row has no share, which also drops "of the total" from the spoken label.
  const share = isNumber(row._share) ? `${toTenths(row._share)}%` : '';
  // Takes the second and third columns, as the first is already the main figure. Any further ones
  // appear only when the row is opened, where all columns are listed, the lead included.
  const meta = columns
    .slice(1, 3)
    .map((column) => `${figure(column, true)} ${column.label.toLowerCase()}`)
    .join(' · ');
  return (
    <Animated.View layout={LinearTransition.duration(220)}>
      <Pressable
        role="button"
        aria-label={`${rank}. ${row.label}: ${value}${share && `, ${share} of the total`}. ${meta}`}
        aria-expanded={isOpen}
        className="-mx-2 flex-row items-center gap-2 rounded-2xl px-2 py-2.5 active:bg-surface-container"
        onPress={onToggle}
      >
        <RankedLine rank={rank} label={row.label} value={value} ratio={bar} hue={hue} share={share} meta={meta} />
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={caption} />
      </Pressable>
      {isOpen && (
        <Animated.View
          entering={FadeIn.duration(180)}
          className="mb-2 ml-8 flex-row flex-wrap rounded-2xl bg-surface-container p-1.5"
        >
          {columns.map((column) => (
            <View key={column.key} className={`p-1.5 ${isLarge ? 'w-full' : 'w-1/2'}`}>
              <Text numberOfLines={1} className="type-body-sm text-caption">
                {column.label}
              </Text>
              <Text className="type-title-sm text-on-surface tabular-nums">{figure(column)}</Text>
            </View>
          ))}
        </Animated.View>
      )}
    </Animated.View>
  );
}
