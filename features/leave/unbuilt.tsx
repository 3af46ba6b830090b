/*
 * Placeholder screens for policies and requests, titled with the menu's own text keys.
 */
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const UnbuiltPolicies = () => <UnbuiltSection title="leave:navMenu.policy" />;
export const UnbuiltRequests = () => <UnbuiltSection title="leave:navMenu.requests" />;
