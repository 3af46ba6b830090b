import type { Feature } from "../engine/feature.ts";
import { auth } from "./auth.ts";
import { positions } from "./positions.ts";
import { profile } from "./profile.ts";
import { roles } from "./roles.ts";
import { settings } from "./settings.ts";
import { stream } from "./stream.ts";
import { users } from "./users.ts";

/** Everything that the service can do. */
export const features: Feature[] = [auth, stream, settings, profile, users, roles, positions];
