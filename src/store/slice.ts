import type { UnknownAction } from 'redux';

/** A record of a service, kept as it came: readers look at its fields with care. */
export type Received = Record<string, unknown>;

/** Makes an action without further fields. */
export const plainAction = (type: string) => (): UnknownAction => ({ type });

/**
 * A part of the store's tree. Each kind of action is a row that says what it changes and hands back the function that
 * makes such an action. An action without a row leaves the slice as it is, down to the same record. Actions that nothing
 * dispatches any more stay: others may rely on them.
 */
export function slice<State extends object>(initial: State) {
  const rows = new Map<string, (state: State, action: UnknownAction) => State>();

  /** The action carries one value, in the field `as`. */
  function change<Value>(type: string, as: string, next: (state: State, value: Value) => State) {
    // The function below makes these actions, so the field holds what that function takes.
    rows.set(type, (state, action) => next(state, action[as] as Value));
    return (value: Value): UnknownAction => ({ type, [as]: value });
  }

  return {
    reducer: (state: State | undefined = initial, action: UnknownAction): State =>
      rows.get(action.type)?.(state, action) ?? state,

    change,

    /** The usual row: the action's value goes into one field. */
    set: <Field extends keyof State & string>(type: string, field: Field, as: string = field) =>
      change(type, as, (state, value: State[Field]) => ({ ...state, [field]: value })),

    /** As `set`, for a list that the caller may go on changing. */
    copy: <Field extends keyof State & string>(type: string, field: Field, as: string = field) =>
      change(type, as, (state, list: State[Field] & unknown[]) => ({ ...state, [field]: [...list] })),

    /** The action carries nothing: it stands for these fields. */
    put(type: string, fields: Partial<State>) {
      rows.set(type, state => ({ ...state, ...fields }));
      return plainAction(type);
    },

    /** The action carries nothing, and the slice holds nothing but these fields afterwards. */
    replace(type: string, state: State) {
      rows.set(type, () => ({ ...state }));
      return plainAction(type);
    },
  };
}
