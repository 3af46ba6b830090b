import type { SectionNames } from "#kit/section/names.ts";

const module = "hr";

// Names shared by the descriptors and stores of both sections.

/** Process templates, for example for onboarding and offboarding. */
export const templatesNames = {
  key: "processes",
  title: "processes:navMenu.list",
  permissions: { read: "processes.module.read", write: "processes.module.write" },
  module,
} as const satisfies SectionNames;

/** Processes assigned to employees. They have no form, since they are created by assigning a template. */
export const assignedNames = {
  key: "processes.assigned",
  url: "/processes/active",
  param: "activeId",
  permissions: { read: "processes.active.read", write: "processes.module.write" },
  hasForm: false,
  module,
} as const satisfies SectionNames;
