import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AxiosError, type AxiosResponse } from 'axios';

import { pickPhotos } from '@/core/photos/pickPhotos';

import { uploadCover } from './uploadCover';
import { type PictureUpload, usePictureUpload } from './usePictureUpload';

jest.mock('@/core/photos/pickPhotos');
jest.mock('./uploadCover', () => ({ newObjectId: () => 'new', uploadCover: jest.fn() }));

const PHOTO = { uri: 'file:///a.jpg', width: 16, height: 9 };
const PICTURE = { assetId: 'a', blobName: 'a.jpg', url: '' };

const open = (onUploaded: PictureUpload['onUploaded'], more: Partial<PictureUpload> = {}) =>
  renderHook((given: typeof onUploaded) => usePictureUpload({ refusal: 'Refused', onUploaded: given, ...more }), {
    initialProps: onUploaded,
  });

beforeEach(() => {
  jest.mocked(uploadCover).mockReset().mockResolvedValue(PICTURE);
  jest.mocked(pickPhotos).mockResolvedValue([PHOTO]);
});

it('uploads once for two presses, and hands the picture to the latest draw or to nobody', async () => {
  const [earlier, later] = [jest.fn(), jest.fn()];
  const { result, rerender, unmount } = open(earlier);
  const { upload } = result.current;
  void upload();
  void upload();
  rerender(later);
  await waitFor(() => expect(later).toHaveBeenCalledWith(PICTURE));
  expect(uploadCover).toHaveBeenCalledTimes(1);

  const last = upload();
  unmount();
  await last;
  expect([earlier.mock.calls.length, later.mock.calls.length]).toEqual([0, 1]);
});

it('is noted until it ends, though it fails after the caller has gone', async () => {
  const ended = jest.fn();
  const noteUpload = jest.fn(() => ended);
  const { result, unmount } = open(jest.fn(), { noteUpload });
  jest.mocked(pickPhotos).mockResolvedValueOnce([]);
  await act(result.current.upload);
  expect(noteUpload).not.toHaveBeenCalled();

  jest.mocked(uploadCover).mockImplementation(async () => {
    unmount();
    expect(ended).not.toHaveBeenCalled();
    throw new Error('No connection');
  });
  await act(result.current.upload);
  expect([noteUpload.mock.calls.length, ended.mock.calls.length]).toEqual([1, 1]);
});

it('tells a refusal and a failure, and nothing when the user backs out', async () => {
  const { result } = open(jest.fn());
  const errorAfterUpload = async () => {
    await act(result.current.upload);
    return result.current.error;
  };
  jest.mocked(pickPhotos).mockResolvedValueOnce('refused').mockResolvedValueOnce([]);
  jest.mocked(uploadCover).mockRejectedValue(new Error('The upload could not be started.'));
  expect(await errorAfterUpload()).toBe('Refused');
  expect(await errorAfterUpload()).toBeNull();
  expect(await errorAfterUpload()).toBe('The upload could not be started.');
  const unexplained = { status: 500, data: {} } as AxiosResponse;
  jest.mocked(uploadCover).mockRejectedValue(new AxiosError('Status 500', undefined, undefined, null, unexplained));
  expect(await errorAfterUpload()).toBe('The photo could not be uploaded. Try again.');
  expect(result.current.uploading).toBe(false);
});
