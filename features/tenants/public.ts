import { lazyNamed } from "#core/lazy.ts";

export const DeleteDemoDataModal = lazyNamed(() => import("./DeleteDemoDataModal.tsx"), "DeleteDemoDataModal");
