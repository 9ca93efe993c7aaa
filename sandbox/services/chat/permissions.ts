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

/** Every user's role in the whole service: those who may write posts have no further rights in the chat. */
export const roles = ['user'];

/** The permissions, each with the roles that have it. */
export const permissions = Object.entries(rolesOf).map(([_id, roles]) => ({ _id, roles, _updatedAt: since }));
