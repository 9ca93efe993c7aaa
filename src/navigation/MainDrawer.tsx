import { createDrawerNavigator } from '@react-navigation/drawer';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { SessionNotice } from '@/components/organism/session/SessionNotice';
import { LaterDrawer } from './LaterDrawer';
import { MainStack } from './MainStack';

const Drawer = createDrawerNavigator();

// A screen that wants retries or refreshing asks for them. Without a line a request fails at once, it doesn't wait.
const queries = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      staleTime: Infinity,
      gcTime: 0,
    },
  },
});

/** The signed-in side of the app: all pages, with the side drawer that slides over them. */
export function MainDrawer() {
  return (
    <>
      <QueryClientProvider client={queries}>
        <Drawer.Navigator
          screenOptions={{ drawerType: 'front', headerShown: false, drawerStyle: { width: 300 }, swipeEdgeWidth: 24 }}
          drawerContent={props => <LaterDrawer {...props} />}
        >
          <Drawer.Screen name="Home" component={MainStack} />
        </Drawer.Navigator>
      </QueryClientProvider>
      <SessionNotice />
    </>
  );
}
