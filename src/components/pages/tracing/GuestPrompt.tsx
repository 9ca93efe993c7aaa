import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { signInFirst } from '@/navigation/go';

/** What a phone registers carries its user's token, so a guest signs in first. */
export const GuestPrompt = ({ onStay }: { onStay: () => void }) => (
  <LoginRequiredPrompt isAlert pressHandler={answer => (answer === 'Iya' ? signInFirst() : onStay())} />
);
