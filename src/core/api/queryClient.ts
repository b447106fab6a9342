import { QueryClient } from '@tanstack/react-query';
import { isAxiosError } from 'axios';

const isRefusal = (error: unknown) => {
  const status = (isAxiosError(error) && error.response?.status) || 0;
  return status >= 400 && status < 500;
};

/** The app's one cache of server data. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // Whether the service is in reach, only a call can tell: a browser that thinks it is offline would hold them back.
    mutations: { networkMode: 'always' },
    queries: {
      networkMode: 'always',
      staleTime: 30_000,
      retry: (failures, error) => !isRefusal(error) && failures < 2,
    },
  },
});
