import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import type { Href } from 'expo-router';
import { Fragment, memo, type ReactNode, useEffectEvent, useLayoutEffect, useState } from 'react';

import { keepFirstPages } from '@/core/api/pagedLists';
import { PagedListState, type PagedListStateProps } from '@/ui/list/PagedListState';
import { SearchListScreen, type SearchListScreenProps } from '@/ui/list/SearchListScreen';
import { usePaging } from '@/ui/list/usePaging';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { leave } from '@/ui/screen/useLeave';

type Words = Omit<PagedListStateProps, 'read'>;

/** Asks the list for a sheet about a record. */
export type OpenSheet<Item, Request> = (record: Item, request: Request) => void;

export interface OpenedSheet<Item, Request> {
  /** As the list has it now, or as it last had it. */
  record: Item;
  request: Request;
  /** Closes this sheet, and none that was opened after it. */
  close: () => void;
  /** Opens another in its place. */
  open: OpenSheet<Item, Request>;
}

export interface RecordListProps<Item, Filter extends string, Request>
  extends Pick<SearchListScreenProps<Item, Filter>, 'chips' | 'count' | 'fab'> {
  read: Parameters<typeof usePaging>[0] & PagedListStateProps['read'];
  records: readonly Item[];
  /** Where the keys of all lists of these records begin. */
  keyRoot: QueryKey;
  /** `onSearch` gets the text without outer blanks, once typing has paused. */
  search: { placeholder: string; accessibilityLabel: string; onSearch: (term: string) => void };
  /** Gives the list a back button, and says where it leads when there is no screen before this one. */
  parent?: Href;
  /** What to say when the filter holds nothing, and when a search finds nothing. */
  empty: Words;
  notFound: Words;
  /** What a pull reads besides the list. */
  onRefresh?: () => void;
  renderCard: (record: Item, openSheet: OpenSheet<Item, Request>) => ReactNode;
  /** The list holds the sheets of its cards: one stays open when its write takes the card out of the list. */
  renderSheet?: (sheet: OpenedSheet<Item, Request>) => ReactNode;
}

interface Opening<Item, Request> {
  record: Item;
  request: Request;
  /** Counts the openings: each one starts its sheet anew. */
  turn: number;
}

type Identified = { _id?: string | null };

const CARD_GAP = 12;
let turns = 0;
const nextTurn = () => ++turns;

/** The records of one kind as cards: searched, filtered and read page by page. */
export function RecordList<Item extends Identified, Filter extends string, Request = never>({
  renderSheet,
  ...list
}: RecordListProps<Item, Filter, Request>) {
  const [opening, setOpening] = useState<Opening<Item, Request> | null>(null);
  const [open] = useState(
    (): OpenSheet<Item, Request> => (record, request) => setOpening({ record, request, turn: nextTurn() }),
  );
  // A card can't be pressed under a sheet: what it asks for then is a late answer, which must not take what was typed.
  const [openIfFree] = useState(
    (): OpenSheet<Item, Request> => (record, request) => {
      const asked = { record, request, turn: nextTurn() };
      setOpening((inUse) => inUse ?? asked);
    },
  );
  const latest = opening && list.records.findLast(({ _id }) => _id === opening.record._id);
  if (opening && latest && latest !== opening.record) setOpening({ ...opening, record: latest });

  return (
    <>
      <Cards {...list} open={openIfFree} />
      {opening && renderSheet && (
        <Fragment key={opening.turn}>
          {renderSheet({
            record: opening.record,
            request: opening.request,
            open,
            close: () => setOpening((now) => (now?.turn === opening.turn ? null : now)),
          })}
        </Fragment>
      )}
    </>
  );
}

/** Holds what is typed, so that a keystroke doesn't reach the screen around it. */
function Cards<Item extends Identified, Filter extends string, Request>({
  read,
  records,
  keyRoot,
  search: { onSearch, ...search },
  parent,
  empty,
  notFound,
  onRefresh,
  renderCard,
  open,
  ...frame
}: Omit<RecordListProps<Item, Filter, Request>, 'renderSheet'> & { open: OpenSheet<Item, Request> }) {
  const { field, term } = useSearchTerm();
  const report = useEffectEvent(onSearch);
  useLayoutEffect(() => report(term), [term]);
  const paging = usePaging(read);
  const client = useQueryClient();
  const startAtTop = () => keepFirstPages(client, keyRoot);

  return (
    <SearchListScreen
      {...frame}
      {...paging}
      search={{ ...field, ...search }}
      onBack={parent ? () => leave(parent) : undefined}
      data={records}
      keyExtractor={({ _id }, index) => _id ?? String(index)}
      renderItem={({ item }) => <Card record={item} draw={renderCard} open={open} />}
      gap={CARD_GAP}
      empty={<PagedListState read={read} {...(term ? notFound : empty)} />}
      onLeftAtTop={startAtTop}
      onRefresh={() => {
        startAtTop();
        paging.onRefresh();
        onRefresh?.();
      }}
    />
  );
}

interface CardProps<Item, Open> {
  record: Item;
  draw: (record: Item, open: Open) => ReactNode;
  open: Open;
}

const DrawCard = <Item, Open>({ record, draw, open }: CardProps<Item, Open>) => draw(record, open);

/** The list draws all its rows again for a new page or an open sheet; a card only for a change of its own. */
const Card = memo(DrawCard) as typeof DrawCard;
