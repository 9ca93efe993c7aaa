import { useReducer } from 'react';
import { type Amounts, withKey } from './amountEntry';
import type { Recipient } from './recipient';

type Stage = 'addRecipient' | 'confirmRecipient' | 'amount';

type State = {
  stage: Stage;
  /** The number field. */
  typed: string;
  recipient?: Recipient;
  /** The recipient's wallet, as the service named it. */
  accountId: string;
  amount: string;
  note: string;
  hasKeypad: boolean;
};

const blank: State = {
  stage: 'addRecipient',
  typed: '',
  accountId: '',
  amount: '',
  note: '',
  hasKeypad: false,
};

/** What a lookup found out: the wallet, and the name that its owner has there. */
export type FoundWallet = { accountId: string; name?: string };

type Action =
  | { do: 'typeNumber' | 'note'; text: string }
  | { do: 'choose' | 'lookUp'; recipient: Recipient }
  | { do: 'found'; recipient: Recipient; found: FoundWallet }
  | { do: 'key'; key: string; amounts: Amounts }
  | { do: 'delete' | 'toggleKeypad' | 'hideKeypad' | 'reset' };

const NOTE = 29;

function next(state: State, action: Action): State {
  switch (action.do) {
    case 'typeNumber':
      return { ...state, typed: action.text };
    case 'note':
      // A text that is too long is refused whole, as if it hadn't been pasted.
      return action.text.length > NOTE ? state : { ...state, note: action.text };
    case 'choose':
      return { ...state, stage: 'confirmRecipient', recipient: action.recipient };
    case 'lookUp':
      // The wallet that was found before is somebody else's.
      return {
        ...state,
        stage: state.stage === 'amount' ? 'confirmRecipient' : state.stage,
        recipient: action.recipient,
        accountId: '',
      };
    case 'found': {
      // An answer about somebody who isn't chosen any more is nobody's.
      if (state.recipient !== action.recipient) return state;
      const { accountId, name } = action.found;
      return { ...state, stage: 'amount', accountId, recipient: { ...state.recipient, ...(name && { name }) } };
    }
    case 'key':
      return { ...state, amount: withKey(state.amount, action.key, action.amounts) };
    case 'delete':
      return { ...state, amount: state.amount.slice(0, -1) };
    case 'toggleKeypad':
      return { ...state, hasKeypad: !state.hasKeypad };
    case 'hideKeypad':
      return { ...state, hasKeypad: false };
    case 'reset':
      return blank;
  }
}

/** What is filled in. It lives in a reducer, so that of two quick taps none is lost. */
export const useRecipientForm = () => useReducer(next, blank);
