import { forAsker } from '@/api/asker';
import { text } from '@/api/read';
import { stateIs } from '@/store/stateIs';

const PATIENCE = 20_000;

/**
 * Waits for the user's details, such as their e-mail address: the chat server sends them a moment after the sign-in.
 * Returns whether they have come.
 */
export const userKnown = () => forAsker(stateIs(({ userData }) => text(userData.user.id) !== '', PATIENCE));
