import { QueryClient } from '@tanstack/react-query';
import { isAxiosError } from 'axios';

const isRefusal = (error: unknown) => {
  const status = (isAxiosError(error) && error.response?.status) || 0;
  return status >= 400 && status < 500;
};

/** The app's one cache of server data. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 30_000,
      retry: (failures, error) => !isRefusal(error) && failures < 2,
    },
  },
});
