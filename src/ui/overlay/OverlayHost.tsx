import { StyleSheet, View } from 'react-native';

import { useOverlayStore } from './overlayStore';
import { OverlayLevel } from './useIsCovered';

/** Stands once in the root layout, right after the navigator. Touches pass wherever no overlay takes them. */
export function OverlayHost() {
  const layers = useOverlayStore((state) => state.layers);
  if (layers.length === 0) return null;
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
      {layers.map(({ id, node }, index) => (
        <OverlayLevel key={id} value={index + 1}>
          <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
            {node}
          </View>
        </OverlayLevel>
      ))}
    </View>
  );
}
