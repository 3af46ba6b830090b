import { publicRoute, userRoute } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { invalidFields, HttpError } from "../engine/httpError.ts";
import { startDemo } from "./tenants/public.ts";

export const system: Feature = {
  routes: [
    // Tests move the clock. Everything that falls due meanwhile is done before the response.
    publicRoute("POST", "/system/clock", async ({ service, body }) => {
      if (!service.settings.test) throw new HttpError(404, "noAddress");
      const now = new Date(String(body.now));
      if (Number.isNaN(now.getTime())) throw invalidFields({ now: "moment" });
      service.clock.moveTo(now);
      await service.jobs.runDue();
      return { now: service.clock.now() };
    }),
    userRoute("GET", "/system/seeds", (call) => startDemo(call, { withDemo: true })),
    userRoute("GET", "/system/seeds/status", ({ tenant }) => {
      if (tenant.demoLoading) throw new HttpError(503, "replacing");
      return { success: true };
    }),
  ],
};
