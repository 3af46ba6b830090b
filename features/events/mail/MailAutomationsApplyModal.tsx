/*
 * Asks the user to confirm, adapt or decline the email of an automation. The outer component first
 * checks whether the email can be sent at all and sets the dialog's buttons; it shows either the
 * problem or the form. The form starts from the automation's template, account and subject,
 * overridden by an earlier answer if there is one. Both outcomes go to `onSubmit`: `enable: false`
 * on cancelling, or `enable: true` with the chosen details.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useMemo, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Template } from "#common/records/template.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { MessagesAccountSelectField } from "#features/messages/public.ts";
import { TemplatesSingleSelectField } from "#features/templates/public.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { TextRecraftButton } from "#kit/markdown/TextRecraftButton.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { emailProblem, emailProblems, type EmailAnswer, type EmailQuestion } from "./email.ts";

const texts = "events:modals.mail.automationsApply";
const maxThemeLength = 190;

type ModalProps = EmailQuestion & { onSubmit?: (answer: EmailAnswer) => void };

/** Shows the email that a step sends to a candidate, and asks whether to send it. */
export function MailAutomationsApplyModal({ onSubmit, ...question }: ModalProps) {
  const { t } = useTranslation("events");
  const { actions: setActions, close } = useCurrentModal();
  const problem = emailProblem(question);
  useMountEffect(() => {
    // Cancelling is an answer too, so the caller hears of it before the dialog closes.
    const decline = () => {
      onSubmit?.({ enable: false });
      close();
    };
    // the dialog only has a button to close it if there is no recipient
    setActions({ cancel: decline, ...(problem === emailProblems.noRecipient && { close: decline }) }, { rewrite: true });
  });
  // Returns only after the hooks above, which have to run on every render. The form is a component
  // of its own, so its hooks need not run when there is a problem.
  if (problem)
    return (
      <Alert severity="error" variant="outlined" className="mx-5 mt-1 mb-5">
        {t(`${texts}.alert.${problem}`)}
      </Alert>
    );
  return <EmailForm {...question} onSubmit={onSubmit} />;
}

function EmailForm({ automation, person, previous, onSubmit }: ModalProps) {
  const { t } = useTranslation("events");
  const findTemplate = useRecordLookup<Template>("template");
  const { template, messageAccount, theme } = automation;
  const defaultText = template?.text ?? "";
  // Values are trimmed before the checks, so a subject of spaces counts as missing. The length
  // message is translated here because it contains the limit, which is why the schema depends on
  // `t`.
  const schema = useMemo(() => {
    const validationTexts = `${texts}.validation`;
    const requiredText = (name: string) => v.pipe(v.string(), v.trim(), v.nonEmpty(`${validationTexts}.${name}.required`));
    return v.object({
      theme: v.pipe(requiredText("theme"), v.maxLength(maxThemeLength, t(`${validationTexts}.theme.max`, { value: maxThemeLength }))),
      messageAccountId: requiredText("messageAccountId"),
      templateId: requiredText("templateId"),
    });
  }, [t]);
  // `previous` comes last, so that reopening the question shows what the user entered before
  // rather than the automation's defaults.
  const methods = useForm({
    mode: "onChange",
    defaultValues: { theme: theme ?? "", templateId: template?.id ?? "", messageAccountId: messageAccount?.id ?? "", ...previous },
    resolver: formResolver(schema),
  });
  // Kept outside the form fields, since it is edited in another dialog. Choosing a template
  // replaces it, including any edits.
  const [text, setText] = useState(previous?.text ?? defaultText);
  useDialogForm(methods, async ({ theme: subject, templateId, messageAccountId }) => {
    // the text is only empty if the user may not read templates; without it, the service uses that of the template
    onSubmit?.({ enable: true, additional: { templateId, messageAccountId, theme: subject, text: text.trim() || undefined } });
    return true;
  });
  // Compares with the automation's own template, so choosing a template with another text also
  // counts as a change.
  const isChanged = text !== defaultText;
  // Without this permission there are no inputs, only a preview, and submitting sends the form's
  // initial values.
  const canWrite = useCan()("messages.module.candidates.write");
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      <Alert severity="info" variant="outlined">
        {t(`${texts}.alert.main`, { name: person.name ?? "", mail: person.email })}
      </Alert>
      {canWrite ? (
        <>
          <MessagesAccountSelectField name="messageAccountId" required markDirty />
          <InputTextField name="theme" required markDirty label={t(`${texts}.fieldLabel.theme`)} />
          <div className="flex items-end gap-2">
            <TemplatesSingleSelectField
              name="templateId"
              required
              markDirty
              className="min-w-0 flex-1"
              onChange={(id: string) => setText(findTemplate(id)?.text ?? "")}
            />
            <TextRecraftButton
              modalData={{ title: t(`${texts}.title`), text, onSubmit: setText }}
              tooltip={isChanged ? t(`${texts}.tooltip.changed`) : undefined}
              iconProps={{ className: isChanged ? "animate-pulse text-accent-ink" : "text-muted" }}
            />
          </div>
        </>
      ) : (
        <section className="rounded-lg border border-line px-4 py-3">
          <h3 className="mb-2 text-sm font-semibold text-ink">{theme}</h3>
          <MarkdownViewer text={defaultText} className="text-[13px]/5" />
        </section>
      )}
    </FormWrapper>
  );
}
