import { Text } from 'react-native';

/** Over a group of a picker's rows. */
export const PickerHeading = ({ title }: { title: string }) => (
  <Text role="heading" className="type-label-md pt-3 pb-1 font-semibold text-caption uppercase">
    {title}
  </Text>
);
