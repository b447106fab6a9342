import { Text } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { categoryOf } from './contentLibraries';

/** What a text of this category of the quotation library might say. */
export const Example = ({ category }: { category: string }) => (
  <Text className="type-body-sm text-caption">{typeset(`For example — ${categoryOf(category)?.example ?? ''}`)}</Text>
);
