import { isAxiosError } from 'axios';

/** The failure texts of a booking's desks. They differ only in what `read` finds in an answer's body. */
export const deskError =
  <Body>(read: (body: Body) => string | null | undefined) =>
  (error: unknown, fallback: string): string => {
    if (!isAxiosError<Body>(error)) return (error as { message?: string } | null)?.message || fallback;
    if (!error.response) return 'The server could not be reached.';
    return (error.response.data && read(error.response.data)) || fallback;
  };
