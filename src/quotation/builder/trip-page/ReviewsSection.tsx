/*
 * Lets the user pick which cluster of the review library goes with a quotation, and previews the
 * reviews in it. The choice belongs to the parent: it arrives as an id and changes only through
 * `onChange`. The section resolves that id against the loaded library, first to a cluster and then
 * to its reviews, and passes the results to the radio list and the preview. An id that the library
 * no longer holds is reported as deleted but is not cleared here.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Note } from '@/quotation/editors/design/Note';
import { useReviewLibrary } from '@/quotation/settings/page/linkPageQueries';
import { clusterSummary, type LibraryReview, type ReviewLibrary } from '@/quotation/settings/page/reviewClusters';
import { Callout } from '@/ui/act/Callout';
import { AssistChip } from '@/ui/fields/AssistChip';
import { FormSection } from '@/ui/fields/FormSection';
import { Icon } from '@/ui/icons/Icon';
import { PickerMessage } from '@/ui/picker/PickerMessage';
import { PickerRow } from '@/ui/picker/PickerRow';
import { PageLoader } from '@/ui/states/PageLoader';

export interface ReviewsSectionProps {
  /** Empty for no reviews. */
  clusterId: string;
  /**
   * Gets the pressed cluster's id, or an empty string for the choice of no reviews.
   */
  onChange: (clusterId: string) => void;
}

const SHOWN_REVIEWS = 4;

/** Which cluster of the agency's reviews the trip page shows. */
export function ReviewsSection({ clusterId, onChange }: ReviewsSectionProps) {
  const { data: library, isError, isFetching, refetch } = useReviewLibrary();
  // Undefined in three cases: the library has not loaded, no cluster is chosen, or the chosen one
  // is gone. That is why `isDeleted` also asks for a non-empty id and is worked out only once the
  // library is there.
  const chosen = library?.clusters.find(({ id }) => id === clusterId);
  // Follows the order of the cluster's ids and drops those without a review, as `flatMap` flattens
  // the empty array to nothing: ids a, b, c with b missing give the reviews a and c.
  const reviews = chosen?.reviewIds.flatMap((id) => library?.reviews.find((review) => review.id === id) ?? []) ?? [];
  // The error is tested before the library, so a failed refresh replaces the choices with the
  // retry message even if earlier data is still cached. The preview below hangs on that data alone
  // and can stay on screen.
  return (
    <FormSection
      icon="star-outline"
      title="Reviews"
      subtitle="A cluster from your review library, shown above the foot of the page with the overall ratings it includes."
    >
      {isError ? (
        <PickerMessage
          text="Your review clusters could not be loaded. The choice on this quotation is unchanged."
          onRetry={() => refetch()}
        />
      ) : library ? (
        <Clusters {...{ library, clusterId, onChange }} isDeleted={!!clusterId && !chosen} />
      ) : (
        <PageLoader inset="section" />
      )}
      {reviews.length > 0 && <ReviewList reviews={reviews} />}
      <View className="flex-row items-center gap-3">
        <View className="flex-1">
          <Note
            text={
              library?.clusters.length === 0
                ? 'You have no review clusters yet. Build your library on the web, on the customer quotation page.'
                : 'Reviews and clusters are managed on the web, on the customer quotation page.'
            }
          />
        </View>
        <AssistChip icon="refresh-outline" label="Refresh" disabled={isFetching} onPress={() => refetch()} />
      </View>
    </FormSection>
  );
}

type ClustersProps = ReviewsSectionProps & { library: ReviewLibrary; isDeleted: boolean };

/**
 * A deleted cluster's id matches no row and is not empty, so no radio is selected and the callout
 * explains why. Empty parts are filtered out before the join: a cluster without a note shows its
 * summary with no trailing dash.
 */
const Clusters = ({ library, clusterId, isDeleted, onChange }: ClustersProps) => (
  <View role="radiogroup" aria-label="Reviews on this quotation" className="gap-1">
    <ReviewChoice
      label="No reviews on this quotation"
      support="The page shows no ratings and no reviews."
      selected={!clusterId}
      onPress={() => onChange('')}
    />
    {library.clusters.map((cluster) => (
      <ReviewChoice
        key={cluster.id}
        label={cluster.name}
        support={[clusterSummary(cluster, library), cluster.note].filter(Boolean).join(' — ')}
        selected={cluster.id === clusterId}
        onPress={() => onChange(cluster.id)}
      />
    ))}
    {isDeleted && (
      <Callout tone="warning">
        <Text className="type-title-sm text-on-warning-container">
          The cluster this quotation showed has been deleted
        </Text>
        <Text className="type-body-md text-on-warning-container">
          The customer page shows no reviews until you choose another.
        </Text>
      </Callout>
    )}
  </View>
);

type ReviewChoiceProps = { label: string; support: string; selected: boolean; onPress: () => void };

/**
 * The whole row is the radio; the icon only mirrors `selected`. The spoken label joins both texts
 * in full, while the visible ones are cut at two and three lines.
 */
function ReviewChoice({ label, support, selected, onPress }: ReviewChoiceProps) {
  const { primaryStrong, outline } = useTheme();
  return (
    <PickerRow
      role="radio"
      title={label}
      titleLines={2}
      detail={support}
      detailLines={3}
      a11yLabel={`${label}. ${support}`}
      leading={
        <Icon name={selected ? 'radio-button-on' : 'radio-button-off'} color={selected ? primaryStrong : outline} />
      }
      {...{ selected, onPress }}
    />
  );
}

/**
 * The `!!` before `rating` matters: a rating of 0 would otherwise be rendered as a bare number
 * outside a `Text`, which React Native does not allow. With it, a rating of 0 or none shows
 * neither star nor figure.
 */
function ReviewList({ reviews }: { reviews: readonly LibraryReview[] }) {
  const { suggest } = useTheme();
  // Zero or negative when everything fits, which hides the note: 7 reviews show 4 "and 3 more",
  // while 3 reviews give -1.
  const more = reviews.length - SHOWN_REVIEWS;
  return (
    <View className="gap-3 rounded-xl border border-outline-variant p-3">
      {reviews.slice(0, SHOWN_REVIEWS).map(({ id, authorName, rating, title, text }) => (
        <View key={id} accessible>
          <View className="flex-row items-center gap-1">
            <Text className="type-title-sm flex-1 text-on-surface">{authorName || 'A traveller'}</Text>
            {!!rating && <Icon name="star" size={14} color={suggest} />}
            {!!rating && <Text className="type-label-md text-on-surface-variant">{rating}</Text>}
          </View>
          <Text numberOfLines={2} className="type-body-md text-caption">
            {title ? `${title} — ${text ?? ''}` : text}
          </Text>
        </View>
      ))}
      {more > 0 && <Note text={`and ${more} more`} />}
    </View>
  );
}
