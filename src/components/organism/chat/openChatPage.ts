import { ContactNames } from '@/chat/ContactNames';
import { roomTitle } from '@/chat/roomTitle';
import type { Room } from '@/chat/search';
import { navigate } from '@/navigation/go';
import { roomImage } from './roomLook';

/** Opens a room of the user's list; `image` is the picture that the list shows. */
export const openChatPage = (room: Room, image = roomImage(room)) =>
  navigate('ChatPage', {
    ProfileName: roomTitle(room, ContactNames.getName),
    rid: room.rid,
    roomType: room.t,
    userName: room.name,
    image,
  });
