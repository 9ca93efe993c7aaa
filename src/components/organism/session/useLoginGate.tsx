import { type ReactNode, useState } from 'react';
import { replaceRoot } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { type LoginAnswer, LoginRequiredPrompt } from './LoginRequiredPrompt';

/**
 * `requireLogin(action)` runs an action for signed-in users, and asks guests whether they want to sign in. The page
 * draws `loginPrompt` above everything else. `signIn` leads to the sign-in; with `signInFirst` they come back to the
 * page.
 */
export function useLoginGate(signIn = () => replaceRoot('Auth')): {
  requireLogin: (action: () => void) => void;
  loginPrompt: ReactNode;
} {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const [asked, setAsked] = useState(false);

  const pressHandler = (answer: LoginAnswer) => {
    setAsked(false);
    if (answer === 'Iya') signIn();
  };
  return {
    requireLogin: action => (isLoggedIn ? action() : setAsked(true)),
    loginPrompt: asked && !isLoggedIn && <LoginRequiredPrompt isAlert pressHandler={pressHandler} />,
  };
}
