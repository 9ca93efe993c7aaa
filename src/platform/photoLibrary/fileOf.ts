import { Asset } from 'expo-media-library';
import { type FileAddress, fileAt, type LibraryAddress } from '@/platform/address';

/** The file of something in the phone's library; an iPhone may have to fetch it first. */
export const fileOf = async (item: LibraryAddress): Promise<FileAddress> => fileAt(await new Asset(item).getUri());
