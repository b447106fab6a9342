export const notificationTray = {
  setBadge: async (count: number): Promise<void> => {
    const title = document.title.replace(/^\(\d+\) /, '');
    document.title = count > 0 ? `(${count}) ${title}` : title;
  },
  clear: async (): Promise<void> => {},
};
