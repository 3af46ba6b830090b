/*
 * Wraps both demo data dialogs in lazyNamed, so their modules are imported on demand.
 */
import { lazyNamed } from "#core/lazy.ts";

export const DeleteDemoDataModal = lazyNamed(() => import("./DeleteDemoDataModal.tsx"), "DeleteDemoDataModal");
export const DemoDataModal = lazyNamed(() => import("./DemoDataModal.tsx"), "DemoDataModal");
