import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { SignUp } from '@/components/pages/signIn/SignUp';
import { laterPage } from './later';
import type { Page } from './page.ts';
import { RouteHeader } from './RouteHeader';
import { routes } from './routes.ts';
import { sharedScreens } from './sharedScreens.ts';

const Stack = createNativeStackNavigator();

/** Shown at every first start, so it comes with the stack. */
const FirstPage: Page = SignUp;
const OtpPage = laterPage(async () => (await import('@/components/pages/signIn/OtpPage')).OtpPage);
const FirstBioDataPage = laterPage(
  async () => (await import('@/components/pages/signIn/FirstBioDataPage')).FirstBioDataPage,
);

const shared = (Object.keys(sharedScreens) as (keyof typeof sharedScreens)[]).map(name => ({
  name,
  component: laterPage(sharedScreens[name]),
}));

/** The way into the app. Its bio-data pages are one page whose form depends on the edition. */
export function AuthStack() {
  return (
    <Stack.Navigator
      initialRouteName="SignUp"
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: '#FFFFFF' } }}
    >
      <Stack.Screen name="SignUp" component={FirstPage} />
      <Stack.Screen name="OtpPage" component={OtpPage} />
      <Stack.Screen name="FirstBioDataPage" component={FirstBioDataPage} />
      <Stack.Screen name="FirstBioDataPageOV" component={FirstBioDataPage} />
      <Stack.Screen name="DuvevErovFirstBioData" component={FirstBioDataPage} />
      {shared.map(({ name, component }) => {
        const header = routes[name];
        return (
          <Stack.Screen
            key={name}
            name={name}
            component={component}
            options={
              header === 'none'
                ? {}
                : { headerShown: true, header: props => <RouteHeader {...props} header={header} /> }
            }
          />
        );
      })}
    </Stack.Navigator>
  );
}
