const since = new Date('2024-01-01T00:00:00.000Z');

const rolesOf: Record<string, string[]> = {
  'add-user-to-any-c-room': ['admin', 'owner'],
  'add-user-to-any-p-room': ['admin', 'owner'],
  'add-user-to-joined-room': ['admin', 'owner', 'moderator'],
  'create-d': ['admin', 'user'],
  'create-p': ['admin', 'user'],
  'delete-message': ['admin', 'owner', 'moderator'],
  'delete-p': ['admin', 'owner'],
  'edit-room': ['admin', 'owner', 'moderator'],
  'leave-p': ['admin', 'user'],
  'pin-message': ['admin', 'owner', 'moderator', 'user'],
  'post-readonly': ['admin', 'owner', 'moderator'],
  'remove-user': ['admin', 'owner', 'moderator'],
  'set-owner': ['admin', 'owner'],
};

/** Everybody's in the service as a whole: who may write posts has no more rights in the chat than others. */
export const roles = ['user'];

/** Which roles may do what. */
export const permissions = Object.entries(rolesOf).map(([_id, roles]) => ({ _id, roles, _updatedAt: since }));
