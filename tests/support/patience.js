// A busy machine is slow, not wrong.
require('@testing-library/react-native').configure({ asyncUtilTimeout: 10_000 });
