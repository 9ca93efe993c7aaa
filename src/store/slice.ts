import type { UnknownAction } from 'redux';

/** A service's record, unchanged: its fields may be missing or of another type. */
export type Received = Record<string, unknown>;

/** Makes an action without further fields. */
export const plainAction = (type: string) => (): UnknownAction => ({ type });

/**
 * A part of the store's tree. Each kind of action is a row: it says what the action changes, and hands back the
 * function that makes such an action. Actions without a row change nothing, and the slice stays the same object.
 * Actions that nothing sends any more stay: others may rely on them.
 */
export function slice<State extends object>(initial: State) {
  const rows = new Map<string, (state: State, action: UnknownAction) => State>();

  /** A row for an action with one value, in the field `as`. */
  function change<Value>(type: string, as: string, next: (state: State, value: Value) => State) {
    // The function below makes these actions, so the field holds what that function takes.
    rows.set(type, (state, action) => next(state, action[as] as Value));
    return (value: Value): UnknownAction => ({ type, [as]: value });
  }

  return {
    reducer: (state: State | undefined = initial, action: UnknownAction): State =>
      rows.get(action.type)?.(state, action) ?? state,

    change,

    /** The usual row: the action's value is put into one field. */
    set: <Field extends keyof State & string>(type: string, field: Field, as: string = field) =>
      change(type, as, (state, value: State[Field]) => ({ ...state, [field]: value })),

    /** As `set`, for a list that the caller may change later: it is copied. */
    copy: <Field extends keyof State & string>(type: string, field: Field, as: string = field) =>
      change(type, as, (state, list: State[Field] & unknown[]) => ({ ...state, [field]: [...list] })),

    /** A row for an action without a value, which sets these fields. */
    put(type: string, fields: Partial<State>) {
      rows.set(type, state => ({ ...state, ...fields }));
      return plainAction(type);
    },

    /** A row for an action without a value, which replaces the whole slice. */
    replace(type: string, state: State) {
      rows.set(type, () => ({ ...state }));
      return plainAction(type);
    },
  };
}
