import type { SectionNames } from "#kit/section/names.ts";

const module = "hr";

// What the sections go by: said once, for their descriptors and for their stores.

/** Who gets how many days off, when, and how they ask for them. */
export const policiesNames = {
  key: "leave.policies",
  title: "leave:navMenu.policy",
  param: "policyId",
  permissions: { read: "leaves.policies.read", write: "leaves.policies.write" },
  module,
} as const satisfies SectionNames;

/** What people are away for. */
export const typesNames = {
  key: "leave.types",
  title: "leave:navMenu.policyTypes",
  param: "policyTypeId",
  permissions: { read: "leaves.policies.types.read", write: "leaves.policies.types.write" },
  module,
} as const satisfies SectionNames;

/** Everybody asks for their own time off: the keys are about that of others. */
export const requestsNames = {
  key: "leave.requests",
  address: "/leave",
  param: "requestId",
  permissions: { write: "leaves.requests.other.write" },
  module,
} as const satisfies SectionNames;
