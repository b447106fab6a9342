import { Text } from 'react-native';

/** Stands in for the rows of a card that has none. */
export const EmptyLine = ({ text }: { text: string }) => <Text className="type-body-md text-caption">{text}</Text>;
