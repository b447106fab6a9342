import { tokenStore } from '@/core/store/tokenStore';

/**
 * For a long wait within a piece of work that goes on with calls: when the user has signed out meanwhile, it never ends,
 * so that nothing is sent or said in the next user's name.
 */
export async function whileSignedIn<T>(wait: Promise<T>): Promise<T> {
  const session = tokenStore.session();
  const isOver = () => session !== tokenStore.session();
  const nobody = new Promise<never>(() => {});
  return wait.then(
    (value) => (isOver() ? nobody : value),
    (error) => {
      if (isOver()) return nobody;
      throw error;
    },
  );
}
