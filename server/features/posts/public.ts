export { postKind } from "../posts.ts";
export { reactionKind } from "./reactions.ts";
export { canPublish, canReadPost, allowedInteractions } from "./permissions.ts";
export { type Wall, wallsFor } from "./walls.ts";
