/**
 * An entry of the phone book, in which a missing part is an empty string, not undefined.
 */
export type Contact = {
  givenName: string;
  familyName: string;
  phoneNumbers: { label: string; number: string }[];
};
