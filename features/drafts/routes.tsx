import type { RouteDescriptor } from "#core/feature.ts";
import { Section } from "#kit/section/Section.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="drafts:navMenu.drafts" />;

export const draftsRoutes: RouteDescriptor[] = [{ path: "drafts", element: <Section />, children: [{ index: true, element: unbuilt }] }];
