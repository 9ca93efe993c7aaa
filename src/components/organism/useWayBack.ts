import { useNavigation, useNavigationState } from '@react-navigation/native';

/** Goes back to the page before; `undefined` if there is none. */
export function useWayBack(): (() => void) | undefined {
  const navigation = useNavigation();
  // A page with which the app opens is drawn before the home lies under it.
  const canGoBack = useNavigationState(() => navigation.canGoBack());
  return canGoBack ? () => navigation.goBack() : undefined;
}
