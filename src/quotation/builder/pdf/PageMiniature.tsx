/*
 * Draws a small sketch of a PDF template's first page from plain views, without rendering any
 * document. PageMiniature picks one of three layouts by id and gives it a sheet of fixed size; the
 * layouts fill that sheet with bars and blocks in the theme's colours. Paper, rules and edges come
 * from PAPER, so a change of theme recolours the design but not the page.
 */
import { Fragment } from 'react';
import { View } from 'react-native';

import { PAPER } from '@/core/theme/palette';
import type { PdfColorTheme } from '@/quotation/settings/pdf/pdfColorThemes';

type Themed = { theme: PdfColorTheme };

/** A suggestion of a template's first page; bars stand for lines of text. */
export function PageMiniature({ id, theme, width }: Themed & { id: string; width: number }) {
  // An id that isn't known falls back to Classic, so there is always something to draw. The sheet
  // has the proportions of A4, with the height at √2 times the width: 100 wide gives 141 high.
  const Page = id === 'editorial' ? Editorial : id === 'tidemark' ? Tidemark : Classic;
  return (
    <View
      className="overflow-hidden rounded-md border"
      style={{ width, height: Math.round(width * Math.SQRT2), backgroundColor: PAPER.page, borderColor: PAPER.edge }}
    >
      <Page theme={theme} />
    </View>
  );
}

/**
 * share is a percentage of the parent's width, while height is in layout units. Bars therefore
 * scale with the miniature in length but not in thickness.
 */
const Bar = ({ share, colour, height = 3 }: { share: number; colour: string; height?: number }) => (
  <View className="rounded-full" style={{ width: `${share}%`, height, backgroundColor: colour }} />
);

/** A heading over a line of text. */
const Entry = ({ theme, shares: [heading, line] }: Themed & { shares: [number, number] }) => (
  <View className="flex-1 justify-center gap-1">
    <Bar share={heading} colour={theme.primary} />
    <Bar share={line} colour={PAPER.rule} />
  </View>
);

/**
 * A band takes 22% of the height and the rest is shared out by flex. The four fact boxes are 47%
 * wide, so two fit in a row with a gap between them and the others wrap to a second row. The two
 * stays divide what is left evenly.
 */
const Classic = ({ theme }: Themed) => (
  <>
    <View className="justify-center gap-1 px-2" style={{ height: '22%', backgroundColor: theme.primary }}>
      <Bar share={65} colour={PAPER.page} height={5} />
      <Bar share={40} colour={theme.accent} />
    </View>
    <View className="flex-1 gap-1.5 p-2">
      <View className="flex-row flex-wrap justify-between gap-y-1.5">
        {[1, 2, 3, 4].map((fact) => (
          <View key={fact} className="h-3.5 rounded-xs" style={{ width: '47%', backgroundColor: theme.light }} />
        ))}
      </View>
      {[1, 2].map((stay) => (
        <View key={stay} className="flex-1 flex-row gap-1 border" style={{ borderColor: PAPER.edge }}>
          <View className="w-0.5" style={{ backgroundColor: theme.accent }} />
          <View className="my-1 w-5 rounded-xs" style={{ backgroundColor: theme.lightAlt }} />
          <Entry theme={theme} shares={[75, 55]} />
        </View>
      ))}
    </View>
  </>
);

/**
 * The coloured block covers just over half of the page, with its bars pushed to the bottom like a
 * title over a cover. Three dotted entries share the space beneath.
 */
const Editorial = ({ theme }: Themed) => (
  <>
    <View className="justify-end gap-1 p-2" style={{ height: '52%', backgroundColor: theme.primary }}>
      <Bar share={35} colour={theme.accent} height={2} />
      <Bar share={80} colour={PAPER.page} height={6} />
      <Bar share={55} colour={PAPER.page} height={6} />
    </View>
    <View className="flex-1 justify-between p-2.5">
      {[1, 2, 3].map((day) => (
        <View key={day} className="flex-row items-center gap-1.5">
          <View className="size-1.5 rounded-full" style={{ backgroundColor: theme.accent }} />
          <Entry theme={theme} shares={[70, 90]} />
        </View>
      ))}
    </View>
  </>
);

/**
 * The route is three rings joined by two lines: a line is drawn before each stop but the first,
 * and flex stretches it to fill the gap. The Fragment carries the key because a stop can yield two
 * siblings, which must stay direct children of the row for that stretching to work.
 */
const Tidemark = ({ theme }: Themed) => (
  <>
    <View className="justify-end p-2" style={{ height: '34%', backgroundColor: theme.light }}>
      <Bar share={60} colour={theme.primary} height={6} />
    </View>
    <View className="flex-1 justify-between p-2">
      <View className="flex-row items-center">
        {[1, 2, 3].map((stop) => (
          <Fragment key={stop}>
            {stop > 1 && <View className="h-px flex-1" style={{ backgroundColor: theme.accent }} />}
            <View
              className="size-2.5 rounded-full border-2"
              style={{ borderColor: theme.accent, backgroundColor: PAPER.page }}
            />
          </Fragment>
        ))}
      </View>
      <View className="gap-1">
        <Bar share={50} colour={theme.primary} />
        <Bar share={92} colour={PAPER.rule} />
        <Bar share={80} colour={PAPER.rule} />
      </View>
      <View className="h-8 rounded-xs px-1.5" style={{ backgroundColor: theme.lightAlt }}>
        <Entry theme={theme} shares={[70, 45]} />
      </View>
    </View>
  </>
);
