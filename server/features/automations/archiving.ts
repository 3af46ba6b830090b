import { candidatesStep, candidatesVacancy } from "#common/records/candidateHiring.ts";
import type { Job } from "../../engine/jobs.ts";
import { announceCandidate, writeHiring } from "../candidates/public.ts";
import { dueAt, jobName, noteAutomation, timedOn, type Waiting } from "./doing.ts";

/** Archives whoever still stands where they stood when this was planned. */
export const archiving: Record<string, Job> = {
  [jobName]: {
    run({ service, tenant, payload }) {
      const { store } = tenant;
      const { hiring: id, stepId, activatedAt } = payload as Waiting;
      const hiring = store.get(candidatesVacancy, id);
      const stands = "candidateVacancyId = ? AND stepId = ? AND activatedAt = ? AND current";
      if (hiring?.status !== "active" || store.find(candidatesStep, stands, id, stepId, activatedAt).length === 0) return undefined;
      // the rule may have become another one meanwhile
      const timed = timedOn(store, hiring, stepId);
      if (!timed) return undefined;
      const [at, due] = [service.clock.now(), dueAt(store, timed.rule, activatedAt)];
      if (due > at) return due;
      const hand = { service, tenant, store, at, author: null };
      store.transaction(() => {
        noteAutomation(hand, hiring, timed.found, { enable: true, mailSend: false });
        writeHiring(hand, { status: "archived" }, hiring);
      });
      announceCandidate({ service, tenant }, hiring.candidateId);
      return undefined;
    },
  },
};
