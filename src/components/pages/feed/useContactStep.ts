import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { errorText, matchPhoneBook } from '@/components/organism/phoneBook';
import { reportEvent } from '@/platform/analytics';
import { alert } from '@/platform/notices';
import { askPermission } from '@/platform/permissions';
import { useAppSelector } from '@/store/store';
import { textOf } from '@/translations/useText';

/** In ms: the user sees the posts first. */
const DELAY = 2000;

async function findFriends() {
  const answer = await askPermission('contacts', {
    title: textOf('kavelaFeed', 'contactPermisssion'),
    message: textOf('kavelaFeed', 'contactPermissionMsg'),
  }).catch(() => undefined);
  if (answer === 'granted') return matchPhoneBook();
  if (answer) reportEvent('permission_denied_contact');
}

/**
 * Looks for the user's friends in their phone book, once the feed has loaded and while it is in front. Not for guests.
 */
export function useContactStep(hasLoaded: boolean) {
  const isFocused = useIsFocused();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const isDone = useRef(false);
  useEffect(() => {
    if (!isFocused || !hasLoaded || !isLoggedIn || isDone.current) return;
    const timer = setTimeout(() => {
      isDone.current = true;
      findFriends().catch(error => alert('Error: ', errorText(error)));
    }, DELAY);
    return () => clearTimeout(timer);
  }, [isFocused, hasLoaded, isLoggedIn]);
}
