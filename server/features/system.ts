import { open, signedIn } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { invalid, HttpError } from "../engine/refusal.ts";
import { startDemo } from "./tenants/public.ts";

export const system: Feature = {
  routes: [
    // Tests move the clock. Everything that falls due meanwhile is done before the response.
    open("POST", "/system/clock", async ({ service, body }) => {
      if (!service.settings.test) throw new HttpError(404, "noAddress");
      const now = new Date(String(body.now));
      if (Number.isNaN(now.getTime())) throw invalid({ now: "moment" });
      service.clock.moveTo(now);
      await service.jobs.runDue();
      return { now: service.clock.now() };
    }),
    signedIn("GET", "/system/seeds", (call) => startDemo(call, true)),
    signedIn("GET", "/system/seeds/status", ({ tenant }) => {
      if (tenant.demoLoading) throw new HttpError(503, "replacing");
      return { success: true };
    }),
  ],
};
