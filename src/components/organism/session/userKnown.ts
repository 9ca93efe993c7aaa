import { forAsker } from '@/api/asker';
import { text } from '@/api/read';
import { stateIs } from '@/store/stateIs';

const PATIENCE = 20_000;

/** Who the user is comes from the chat server, a moment after the sign-in. Tells whether it has come. */
export const userKnown = () => forAsker(stateIs(({ userData }) => text(userData.user.username) !== '', PATIENCE));
