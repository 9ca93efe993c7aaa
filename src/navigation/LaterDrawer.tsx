import { type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { useEffect, useState } from 'react';
import { later } from '@/components/Layout/later';
import { onHardwareBack } from '@/platform/hardwareBack';
import { whenIdle } from '@/platform/whenIdle';

const SideDrawer = later(async () => (await import('./SideDrawer')).SideDrawer);

/** The side drawer's content. It is drawn once the home is on screen, or earlier if the user opens it. */
export function LaterDrawer(props: DrawerContentComponentProps) {
  const [isDue, setDue] = useState(false);
  const isOpen = useDrawerStatus() === 'open';
  const { navigation } = props;
  useEffect(() => {
    void whenIdle().then(() => setDue(true));
  }, []);
  useEffect(() => {
    if (!isOpen) return;
    return onHardwareBack(() => {
      navigation.closeDrawer();
      return true;
    });
  }, [isOpen, navigation]);
  return isDue || isOpen ? <SideDrawer {...props} /> : null;
}
