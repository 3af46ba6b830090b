import type { SectionNames } from "#kit/section/names.ts";

const module = "hr";

// Names shared by the sections' descriptors and stores.

/** Leave policies. */
export const policiesNames = {
  key: "leave.policies",
  title: "leave:navMenu.policy",
  param: "policyId",
  permissions: { read: "leaves.policies.read", write: "leaves.policies.write" },
  module,
} as const satisfies SectionNames;

/** Leave types. */
export const typesNames = {
  key: "leave.types",
  title: "leave:navMenu.policyTypes",
  param: "policyTypeId",
  permissions: { read: "leaves.policies.types.read", write: "leaves.policies.types.write" },
  module,
} as const satisfies SectionNames;

/** Leave requests. The permission is for those of other people: everybody can request leave for themselves. */
export const requestsNames = {
  key: "leave.requests",
  url: "/leave",
  param: "requestId",
  permissions: { write: "leaves.requests.other.write" },
  module,
} as const satisfies SectionNames;
