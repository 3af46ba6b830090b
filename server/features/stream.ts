import { signedIn } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";

/** The live events of a page. */
export const stream: Feature = {
  routes: [
    signedIn("GET", "/sse", ({ service, tenant, session, person, page, response }) => {
      service.events.open({ tenant, session, user: person.id, page, response });
      return undefined;
    }),
  ],
};
