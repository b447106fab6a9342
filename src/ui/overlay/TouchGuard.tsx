import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** The pause that the phone allows within a double tap. Nobody sees something new and aims at it in less. */
const MOMENT = 300;

/** Goes last in what comes up over a screen: the second tap of a double tap was meant for the button underneath. */
export function TouchGuard() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), MOMENT);
    return () => clearTimeout(timer);
  }, []);
  return isUp && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
