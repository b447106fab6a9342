/*
 * Draws the wordmark at the width asked for and derives its height: 541 wide gives 80 high.
 */
import { Image } from 'react-native';

const RATIO = 80 / 541;

export function Wordmark({ width }: { width: number }) {
  return (
    <Image
      source={require('../../../assets/wordmark.png')}
      role="img"
      accessibilityLabel="Kesmora"
      resizeMode="contain"
      style={{ width, height: width * RATIO }}
    />
  );
}
