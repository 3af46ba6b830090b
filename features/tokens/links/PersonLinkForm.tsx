/*
 * Lets the user pick a record and requests a link to it for the person given by `section` and
 * `personId`. The submit handler creates the link, starts reloading the person's links and keeps
 * the first created one in state. That state then locks the picker and reveals the alert with the
 * copy button.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useState, type ComponentType } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Id } from "#common/api.ts";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { usePersonLinks, type CreatedLink, type Links } from "./linkTypes.ts";
import { useCopiedMessage } from "./useCopyLink.ts";
import { useResultButton } from "./useResultButton.ts";

/**
 * The form starts with an empty `id`, which fails `nonEmpty`, so submitting without a choice
 * yields the message instead of a request.
 */
const schema = (message: string) => v.object({ id: v.pipe(v.string(), v.nonEmpty(message)) });

export type PersonLinkFormProps = {
  of: Links;
  section: "users" | "candidates";
  personId: Id;
  /** Selects the survey or test. Renders nothing for users who may not read any, so they cannot submit the form. */
  Picker: ComponentType<{ name: string; disabled?: boolean }>;
};

/** Creates a link for one person, and then shows it. */
export function PersonLinkForm({ of, section, personId, Picker }: PersonLinkFormProps) {
  const { namespace, useRequests } = of;
  const texts = `${namespace}:modals.getUserLink`;
  const { t } = useTranslation([namespace, "tokens"]);
  const showResultButton = useResultButton();
  const { createLinks } = useRequests();
  const { load } = usePersonLinks();
  const showCopied = useCopiedMessage(of);
  // Undefined until a link was created. Once set, it is never cleared here, so the picker stays
  // disabled.
  const [created, setCreated] = useState<CreatedLink>();
  // For surveys the message is the key `surveys:modals.getUserLink.validation.surveyRequired`, for
  // tests it ends in `quizRequired`.
  const methods = useForm({ defaultValues: { id: "" }, resolver: formResolver(schema(`${texts}.validation.${of.kind}Required`)) });

  const submit = useDialogForm(methods, async ({ id }) => {
    const links = await createLinks({ id, respondents: [{ entityType: section, entityIds: [personId] }] });
    // Without a result the picker stays enabled and no link is shown, so the choice can be changed
    // and submitted again.
    if (!links) return;
    // Not awaited, so that the new link appears without waiting for the reload.
    void load({ section, id: personId });
    setCreated(links[0]);
    // For a user with the id 42 the path is `/users/42/assign`.
    showResultButton(t(`${texts}.button.showLink`), `/${section}/${personId}/assign`);
  });

  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: () => submit.current() }} className="flex flex-col gap-4 px-5 pt-1 pb-5">
      <Picker name="id" disabled={!!created} />
      {created && (
        <Alert
          severity="info"
          action={
            <CopyLinkButton link={created.link} tooltip={t("tokens:components.assignedLinksBox.tooltip.copyLink")} onCopy={showCopied} />
          }
        >
          {t(`${texts}.alert.successCreate`)}
        </Alert>
      )}
    </FormWrapper>
  );
}
