import type { SectionNames } from "#kit/section/names.ts";

/** Event types, each with a colour. */
export const typesNames = {
  key: "events.types",
  url: "/events-types",
  param: "eventTypeId",
  title: "events:navMenu.eventsTypes",
  permissions: { read: "events.type.module.read", write: "events.type.module.write" },
  module: "calendar",
} as const satisfies SectionNames;
