/*
 * Lays out the building blocks of a detail page with fixed sample data: figures, a note, facts,
 * journeys, plan rows with totals, and an empty tab. It keeps no state, and the press handlers of
 * the plan rows do nothing. The samples pair full and sparse versions of the same component, so
 * that optional parts can be compared side by side.
 */
import { ScrollView, View } from 'react-native';
import { Badge } from '@/ui/badges/Badge';
import { CardTotals } from '@/ui/detail/CardTotals';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { FactList } from '@/ui/detail/FactList';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { InternalNote } from '@/ui/detail/InternalNote';
import { Journey } from '@/ui/detail/Journey';
import { PlanRow } from '@/ui/detail/PlanRow';

/**
 * The edge cases are in the data. A figure may be the number 0, a dash with a badge as its hint,
 * or an amount long enough to strain its cell. The second journey has no destination, and the
 * second plan row carries just an index and a title. The sums in the totals agree with each other:
 * selling at ₹5,000 less a cost of ₹4,200 leaves the margin of ₹800. Keep them in step when
 * changing one.
 */
export default function Detail() {
  return (
    <ScrollView contentContainerClassName="gap-4 bg-surface p-4 pt-8">
      <FigureGrid
        figures={[
          { label: 'Net rate', value: '₹12,40,000', hint: 'Per night, breakfast included' },
          { label: 'Open enquiries', value: 0, muted: true },
          { label: 'Rating', value: '—', muted: true, hint: <Badge label="Not rated" /> },
          { label: 'Booked since April', value: '₹1,24,56,78,900.50' },
          { label: 'Last stay', value: '12 March 2026', hint: 'Mr and Mrs Venkataraghavan' },
        ]}
      />
      <InternalNote text="Net contract rates: your cost. The quotation adds the markup, and the customer never sees these." />
      <FactList
        rows={[
          { label: 'Extra bed for a child between 6 and 11 years of age', value: '₹1,500', hint: 'a night' },
          { label: 'Supplement', value: 'Gala dinner on New Year’s Eve, compulsory for all guests' },
          { label: 'Total', value: '₹48,500', strong: true },
        ]}
      />
      <Journey
        from={{ label: 'From', value: 'Kochi', hint: '08:15' }}
        to={{ label: 'To', value: 'Thekkady, Periyar reserve', hint: '12:40' }}
        middle="4 h 25 min"
        middleHint="One stop on the way"
      />
      <Journey from={{ label: 'From', value: 'Munnar' }} middle="Open end" middleHint="To be agreed" />
      <View className="overflow-hidden rounded-xl border border-outline-variant">
        <PlanRow
          index={1}
          icon="directions-car"
          title="Cochin airport to Munnar with a stop at Cheeyappara falls"
          meta="Toyota Innova"
          when="Day 1"
          whenMeta="09:00"
          amount="₹4,200"
          onPress={() => {}}
        />
        <PlanRow index={2} title="Free day" onPress={() => {}} />
        <CardTotals
          title="2 services"
          meta="Taxes included"
          figures={[
            { label: 'Cost', value: '₹4,200', tone: 'quiet' },
            { label: 'Selling', value: '₹5,000' },
            { label: 'Margin', value: '₹800', tone: 'success' },
            { label: 'Due', value: '₹5,000', tone: 'danger' },
          ]}
        />
      </View>
      <EmptyTab icon="bed" title="No room types yet" hint="Add room types on the web to quote this hotel." />
    </ScrollView>
  );
}
