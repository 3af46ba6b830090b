import { position } from "#common/records/position.ts";
import { resource } from "../engine/resource.ts";

export const positions = resource({
  path: "/positions",
  record: position,
  rights: { read: "positions.module.read", write: "positions.module.write" },
  orderBy: ["name", "created_at", "updated_at"],
  counts: { usersCount: "users" },
});
