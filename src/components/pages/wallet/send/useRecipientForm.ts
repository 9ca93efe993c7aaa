import { useReducer } from 'react';
import { type Amounts, withKey } from './amountEntry';
import type { Recipient } from './recipient';

type Stage = 'addRecipient' | 'confirmRecipient' | 'amount';

/** The entries of the form, and its stage. */
export type RecipientEntries = {
  stage: Stage;
  /** The text in the number field. */
  typed: string;
  recipient?: Recipient;
  /** The recipient's wallet, as the service named it. */
  accountId: string;
  amount: string;
  note: string;
  hasKeypad: boolean;
};

const blank: RecipientEntries = {
  stage: 'addRecipient',
  typed: '',
  accountId: '',
  amount: '',
  note: '',
  hasKeypad: false,
};

/** The result of a lookup: the wallet, and its owner's name there. */
export type FoundWallet = { accountId: string; name?: string };

type Action =
  | { do: 'typeNumber' | 'note'; text: string }
  | { do: 'choose' | 'lookUp'; recipient: Recipient }
  | { do: 'found'; recipient: Recipient; found: FoundWallet }
  | { do: 'key'; key: string; amounts: Amounts }
  | { do: 'delete' | 'toggleKeypad' | 'hideKeypad' | 'reset' };

export type UpdateRecipientForm = (action: Action) => void;

const NOTE = 29;

function next(state: RecipientEntries, action: Action): RecipientEntries {
  switch (action.do) {
    case 'typeNumber':
      return { ...state, typed: action.text };
    case 'note':
      // A text that is too long isn't accepted at all, not even its beginning.
      return action.text.length > NOTE ? state : { ...state, note: action.text };
    case 'choose':
      return { ...state, stage: 'confirmRecipient', recipient: action.recipient };
    case 'lookUp':
      // The wallet that was found belongs to the former number.
      return {
        ...state,
        stage: state.stage === 'amount' ? 'confirmRecipient' : state.stage,
        recipient: action.recipient,
        accountId: '',
      };
    case 'found': {
      // The answer is about a person who isn't chosen any more.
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

/** The entries of the form. They are kept in a reducer, so that no quick tap is lost. */
export const useRecipientForm = () => useReducer(next, blank);
