import { useNavigation, useNavigationState } from '@react-navigation/native';

/** Leads to the page before, when there is one. */
export function useWayBack(): (() => void) | undefined {
  const navigation = useNavigation();
  // A page that opens the app is drawn before the home lies under it.
  const canGoBack = useNavigationState(() => navigation.canGoBack());
  return canGoBack ? () => navigation.goBack() : undefined;
}
