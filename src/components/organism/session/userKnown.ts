import { forAsker } from '@/api/asker';
import { text } from '@/api/read';
import { stateIs } from '@/store/stateIs';

const PATIENCE = 20_000;

/**
 * The chat server tells all of a user, such as their e-mail address, a moment after the sign-in. Tells whether it has.
 */
export const userKnown = () => forAsker(stateIs(({ userData }) => text(userData.user.id) !== '', PATIENCE));
