import type { Position } from "#common/records/position.ts";
import { entityHooks } from "#core/entity/hooks.ts";
import { entityStore } from "#core/entity/entityStore.ts";

export const positions = entityStore({
  key: "positions",
  path: "/positions",
  entity: "position",
  relations: { item: ["users"] },
  joins: { users: "user" },
  saved: { list: ["search", "orderBy", "orderDir"], when: { permissions: ["positions.module.read"], module: "hr" } },
});

export const {
  useList: usePositionsList,
  useItem: usePosition,
  useSelect: usePositionsSelect,
  useResponse: usePositionsResponse,
} = entityHooks<Position>(positions);
