import { Redirect } from 'expo-router';

/** A link to nowhere opens the app as it starts. */
export const UnknownLink = () => <Redirect href="/" />;
