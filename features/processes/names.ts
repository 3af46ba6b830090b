import type { SectionNames } from "#kit/section/names.ts";

const module = "hr";

// What its two sections go by: said once, for their descriptor and for their stores.

/** Templates: what has to happen when people come, move and leave. */
export const templatesNames = {
  key: "processes",
  title: "processes:navMenu.list",
  permissions: { read: "processes.module.read", write: "processes.module.write" },
  module,
} as const satisfies SectionNames;

/** The processes that run for employees. Nobody fills them in by a form: a template is assigned. */
export const assignedNames = {
  key: "processes.assigned",
  address: "/processes/active",
  param: "activeId",
  permissions: { read: "processes.active.read", write: "processes.module.write" },
  hasForm: false,
  module,
} as const satisfies SectionNames;
