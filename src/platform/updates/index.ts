import { checkAndStartUpdate } from 'expo-in-app-updates';
import * as Updates from 'expo-updates';

/** Installs a newer version of the app's code at once, if the build has an update service. */
export async function checkForUpdate(): Promise<void> {
  if (!Updates.isEnabled) return;
  const { isAvailable } = await Updates.checkForUpdateAsync();
  if (!isAvailable) return;
  await Updates.fetchUpdateAsync();
  await Updates.reloadAsync();
}

/** Lets the app store update the app, if it has a newer version. */
export async function storeUpdate(): Promise<void> {
  await checkAndStartUpdate(true);
}
