// What the browser twins of the platform modules keep their values in.
const target = {
  getItem: (key) => (Object.hasOwn(target, key) ? target[key] : null),
  setItem: (key, value) => {
    target[key] = String(value);
  },
  removeItem: (key) => {
    delete target[key];
  },
};
for (const name of Object.keys(target)) Object.defineProperty(target, name, { enumerable: false });
globalThis.localStorage = target;
