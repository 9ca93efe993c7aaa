/*
 * Keeps the sections of a user's personal data, each in a field of its own that is replaced whole
 * by its action. The contents are typed as unknown, so whoever reads a section has to check its
 * shape. One more action empties all sections together.
 */
import { userTypes } from './actionTypes';
import { slice } from './slice';

type Section =
  | 'personalDataIdentity'
  | 'personalDataCard'
  | 'personalDataDetail'
  | 'personalDataFamily'
  | 'personalDataAddress'
  | 'personalDataEducation'
  | 'personalDataAbility'
  | 'personalDataWork'
  | 'personalDataOrganization'
  | 'personalDetail'
  | 'personalDataConfig';

/**
 * One record fills all four places of the initial list, so it must not be changed in place: the
 * change would show in each of them.
 */
const noOrganization = { name: '', code: '' };

const initial: Record<Section, unknown> = {
  personalDataIdentity: [],
  personalDataCard: [],
  personalDataDetail: [],
  personalDataFamily: [],
  personalDataAddress: [],
  personalDataEducation: [],
  personalDataAbility: [],
  personalDataWork: [],
  personalDataOrganization: [noOrganization, noOrganization, noOrganization, noOrganization],
  personalDetail: [],
  personalDataConfig: [],
};

const { reducer, set, put } = slice(initial);
export const personalDataReducer = reducer;

export const personalIdentity = set(userTypes.PERSONAL_DATA_IDENTITY, 'personalDataIdentity');
export const personalCard = set(userTypes.PERSONAL_DATA_CARD, 'personalDataCard');
/**
 * Fills `personalDataDetail`. The similar field `personalDetail` is another section, filled by
 * `personal`.
 */
export const personalDetail = set(userTypes.PERSONAL_DATA_DETAIL, 'personalDataDetail');
export const personalFamily = set(userTypes.PERSONAL_DATA_FAMILY, 'personalDataFamily');
export const personalAddress = set(userTypes.PERSONAL_DATA_ADDRESS, 'personalDataAddress');
export const personalEducation = set(userTypes.PERSONAL_DATA_EDUCATION, 'personalDataEducation');
export const personalAbility = set(userTypes.PERSONAL_DATA_ABILITY, 'personalDataAbility');
export const personalWork = set(userTypes.PERSONAL_DATA_WORK, 'personalDataWork');
export const personalOrganization = set(userTypes.PERSONAL_DATA_ORGANIZATION, 'personalDataOrganization');
export const personal = set(userTypes.PERSONAL, 'personalDetail');
export const personalConfig = set(userTypes.PERSONAL_CONFIG, 'personalDataConfig');
/**
 * Uses the initial record itself, so a section added there is cleared as well, and the
 * organizations go back to four blank ones.
 */
export const clearData = put(userTypes.CLEARDATA, initial);
