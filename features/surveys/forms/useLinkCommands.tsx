/*
 * Supplies the menu actions for assigning a survey, viewing its assignments and copying or
 * creating its reusable link. The returned function is called with one survey and decides by
 * permission, type and status what to offer. If the survey already has a reusable link, the action
 * copies it; otherwise it asks for confirmation, creates the link, loads the survey again and
 * copies the link found there.
 */
import { LinkAddRegular, LinkRegular, PeopleListRegular, SendRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { reusableLinkOf, surveyLinks, useAssignDialog, useCopyLink, type AssignedLink } from "#features/tokens/public.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { surveys, type SurveyEntry } from "../store.ts";

const divider = { type: "divider" } as const;

/** Returns the actions that share the links of a survey. There are none for disabled surveys and for surveys that belong to evaluations. */
export function useLinkCommands(): (survey: SurveyEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("surveys");
  const can = useCan();
  const { confirm } = useModalManager();
  const assign = useAssignDialog();
  const copyLink = useCopyLink(surveyLinks);
  const { createReusableLink } = surveyLinks.useRequests();
  const { load } = surveys.hooks.useOperations();
  // These functions are read at the time of the click, so they can change between renders without
  // giving the returned callback a new identity.
  const latest = useLatest({ confirm, assign, copyLink });

  return useCallback(
    (survey) => {
      const { id, type, status } = survey;
      const reusable = reusableLinkOf(survey);
      const texts = "surveys:components.actionMenu";
      // Either permission is enough, whether for users or for candidates.
      const canAssign = can({ required: ["surveys.users.other.assign", "surveys.candidates.assign"], compare: "some" });
      // Returning early also leaves out the divider, which would otherwise stand without actions
      // below it.
      if (!canAssign || type === "evaluation" || status === "disable") return [];
      const text = (name: string) => t(`${texts}.title.${name}`);
      async function create() {
        // If creation yields nothing, the survey is not loaded again and the clipboard stays
        // untouched.
        if (!(await createReusableLink(id))) return;
        // The survey in this closure predates the new link, so its tokens have to be loaded.
        const loaded = await load(id);
        // Loaded tokens arrive as a map by key; they are put into a list so that the same lookup
        // works as for a survey. A failed load gives an empty list.
        const created = reusableLinkOf({ tokens: Object.values(loaded?.entities.token ?? {}) as AssignedLink[] });
        if (created) await latest.current.copyLink(created);
      }
      const confirmTexts = `${texts}.confirm.reusable`;
      const confirmCreation = () =>
        latest.current.confirm({
          title: t(`${confirmTexts}.title`),
          message: t(`${confirmTexts}.message`),
          caption: t(`${confirmTexts}.caption`),
          cancelCaption: t(`${confirmTexts}.cancel`),
          color: "primary",
          // The handler does not return the promise, so the dialog does not wait for the link.
          onConfirm: () => void create(),
        });
      return [
        divider,
        {
          type: "action",
          text: text("link"),
          icon: <SendRegular />,
          // Surveys of type "enps" are not offered to candidates.
          action: () => latest.current.assign({ of: surveyLinks, id, canSelectCandidates: type !== "enps" }),
        },
        { type: "url", text: text("assigned"), icon: <PeopleListRegular />, url: () => `/forms/${id}/assign` },
        reusable
          ? { type: "action", text: text("copyReusableLink"), icon: <LinkRegular />, action: () => latest.current.copyLink(reusable) }
          : { type: "action", text: text("getReusableLink"), icon: <LinkAddRegular />, action: confirmCreation },
      ];
    },
    [t, can, createReusableLink, load, latest],
  );
}
