import auth from "./auth/index.ts";
import positions from "./positions/index.tsx";

/** Every feature of the client, in the order in which their descriptors are merged. */
export const features = [auth, positions];
