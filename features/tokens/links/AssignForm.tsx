/*
 * Lets the user choose respondents for a survey or test, creates their links and shows these in
 * place of the form. The `of` object supplies the namespace, URL and requests, so the same form
 * serves both kinds. The state `links` decides which of the two views is rendered, and it is set
 * only after a successful request.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Id } from "#common/api.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { CreatedLinksList } from "./CreatedLinksList.tsx";
import type { CreatedLink, LinkRespondentGroup, Links } from "./linkTypes.ts";
import { RespondentsField, useEmptySelections, type RespondentsValues } from "./RespondentsField.tsx";
import { useResultButton } from "./useResultButton.ts";

/**
 * "allUsers" needs no ids, while a group of any other type counts only if someone in it is
 * selected.
 */
const hasRespondents = ({ entityType, entityIds }: LinkRespondentGroup) => entityType === "allUsers" || entityIds.length > 0;
/**
 * One group with respondents is enough; the others may stay empty. The message passed in is a
 * translation key, not a finished text.
 */
const schema = (message: string) =>
  v.object({
    respondents: v.pipe(
      v.custom<LinkRespondentGroup[]>(Array.isArray),
      v.check((selections) => selections.some(hasRespondents), message),
    ),
  });

export type AssignFormProps = {
  of: Links;
  /**
   * Identifies the survey or test, both in the request and in the path of the page with its links.
   */
  id: Id;
  /** Whether candidates can be selected; some surveys are only for employees. */
  canSelectCandidates?: boolean;
};

/** Creates a link for each selected respondent, and then shows the links. */
export function AssignForm({ of, id, canSelectCandidates = true }: AssignFormProps) {
  const { namespace, url, useRequests } = of;
  const texts = `${namespace}:modals.getLink`;
  const { t } = useTranslation([namespace, "tokens"]);
  const showResultButton = useResultButton();
  const { createLinks } = useRequests();
  // Undefined until links have been created, which keeps the form visible.
  const [links, setLinks] = useState<CreatedLink[]>();
  const respondents = useEmptySelections(of, canSelectCandidates);
  const methods = useForm<RespondentsValues>({
    defaultValues: { respondents },
    resolver: formResolver(schema(`${texts}.validation.respondents.required`)),
  });

  const submit = useDialogForm(methods, async ({ respondents: selected }) => {
    const created = await createLinks({ id, respondents: selected });
    // Without a result, the form stays open with its selection, so the user can submit again.
    if (!created) return;
    setLinks(created);
    // Leads to the page of assigned links: with a `url` of "/x" and an id of 5, the path is
    // "/x/5/assign".
    showResultButton(t(`${texts}.buttons.showLinks`), `${url}/${id}/assign`);
  });

  if (links)
    return (
      <div className="flex flex-col gap-4 pb-5">
        <Alert severity="info" className="mx-5">
          {t(`${texts}.alert.successCreate`, { count: links.length })}
        </Alert>
        <CreatedLinksList of={of} links={links} />
      </div>
    );
  // `submit` is a ref, so its current function is read at the time of submitting, not of
  // rendering.
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: () => submit.current() }} className="pb-5">
      <RespondentsField of={of} />
    </FormWrapper>
  );
}
