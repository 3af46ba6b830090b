/*
 * Renders one step of a process template as a card. The main part holds the description and the
 * checklist, and the side part holds the responsible people, the self approval setting and the
 * linked forms or tests. ProcessesFieldView passes the same step to three small components, and
 * two of them, Responsible and FormsOrTests, render nothing when they have no rows. Most texts are
 * found by appending a type or a boolean to a key path, so step data and translation keys have to
 * use the same names.
 */
import { CertificateRegular, CheckmarkRegular, FormRegular, PersonAvailableRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { usePersonLabel } from "#kit/person/usePersonLabel.ts";
import { optionsInOrder, responsibleInOrder } from "../form/values.ts";
import { responsiblePageIcons, treadTypeIcons } from "../icons.ts";
import { StepCard, StepSection } from "../StepCard.tsx";
import type { TreadEntry } from "../store.ts";

/**
 * Common start of the translation keys used here, with the namespace included. Adding
 * ".title.selfApproved" gives the full key, and in the language objects the path corresponds to
 * templateViews.fieldView.list.
 */
const texts = "processes:components.fieldView.list";

type TreadProps = { tread: TreadEntry };

/** Lists who is responsible for completing the step. */
function Responsible({ tread }: TreadProps) {
  const { t } = useTranslation("processes");
  const labelOf = usePersonLabel();
  // There are two sorts of rows: a role, such as the head of a department, and a particular
  // person. Both carry the id of the responsible entry, not the id of a user.
  const rows = responsibleInOrder(tread).map(({ id, type, particular }): InfoBoxRow => {
    // The role name selects both the icon and the text, so "groupHead" reads "Head of Group" in
    // English. A new role needs an icon and a title in each language. Returning here also narrows
    // the type, leaving "particular" for the lines below.
    if (type !== "particular")
      return { id, icon: responsiblePageIcons[type], text: t(`${texts}.text.responsible.responsibleUsersField.title.${type}`) };
    // The user can be absent, so the avatar falls back to "?" and labelOf must accept undefined.
    const user = particular?.user;
    // The spread comes last, so a field that labelOf returns replaces one of the same name set
    // before it.
    return { id, icon: <InitialsAvatar text={user?.name ?? "?"} fileId={user?.avatar} />, ...labelOf(user) };
  });
  // Without rows the expression is false, which React renders as nothing, so no empty section with
  // a title appears.
  return (
    rows.length > 0 && (
      <StepSection title={t(`${texts}.text.responsible.title`)} isList>
        <InfoRows list={rows} className="grid-cols-1" />
      </StepSection>
    )
  );
}

/**
 * Shows whether the employee may complete the step without a responsible person. Unlike its
 * neighbours it is always rendered, because "not granted" is information too. The boolean becomes
 * the last part of the text key, and texts exist for true and false.
 */
function SelfApproved({ tread: { selfApproved } }: TreadProps) {
  const { t } = useTranslation("processes");
  // One name drives both the icon colour and the CSS variable of the text: lime leads to
  // --lime-text. A different colour therefore needs a matching variable.
  const color = selfApproved ? "lime" : "red";
  return (
    <StepSection title={t(`${texts}.title.selfApproved`)} isList>
      <InfoRows
        className="grid-cols-1"
        list={[
          {
            tooltip: t(`${texts}.iconTooltip.selfApproved`),
            icon: <ActionIcon icon={PersonAvailableRegular} color={color} />,
            text: <span style={{ color: `var(--${color}-text)` }}>{t(`${texts}.selfApproved.${selfApproved}`)}</span>,
          },
        ]}
      />
    </StepSection>
  );
}

/** Lists the forms or tests of a step. */
function FormsOrTests({ tread: { type, surveys, quizzes }, processId }: TreadProps & { processId: Id }) {
  const { t } = useTranslation("processes");
  const can = useCan();
  // Text and checklist steps have nothing to list. The return stands after the hooks, which must
  // run on each render, and it narrows `type` so that the title key below ends in "form" or
  // "test".
  if (type !== "form" && type !== "test") return null;
  const isForm = type === "form";
  // The step type alone decides which list is used; entries in the other one are ignored.
  const list = isForm ? surveys : quizzes;
  // Covers both a missing list and an empty one, so the section title never stands above nothing.
  if (!list?.length) return null;
  // The names are shown to everyone who sees the step, but a row becomes a link just for users
  // with the matching read permission. Without it, spreading false adds no fields, so `to` and the
  // return data are left out together. With it, form 7 links to /forms/7 and test 7 to /tests/7.
  const canOpen = can(isForm ? "surveys.forms.read" : "quizzes.tests.read");
  // Lets the opened page lead back to this template. The title is passed as a key that includes
  // its namespace, so the other page can translate it whatever its own namespace is.
  const back = { returnTo: `/processes/${processId}`, returnToTitle: `${texts}.goBackButtonTitle` };
  return (
    <StepSection title={t(`processes:components.testFormBox.title.${type}`)} isList>
      <InfoRows
        className="grid-cols-1"
        list={list.map(({ id, name }) => ({
          id,
          icon: isForm ? FormRegular : CertificateRegular,
          tooltip: t(`processes:components.testFormBox.tooltip.${isForm ? "surveyIcon" : "quizIcon"}`),
          text: name,
          ...(canOpen && { to: `/${isForm ? "forms" : "tests"}/${id}`, ...back }),
        }))}
      />
    </StepSection>
  );
}

/** Shows a step of a template. */
export function ProcessesFieldView({ tread, processId }: TreadProps & { processId: Id }) {
  const { t } = useTranslation("processes");
  const { name, description, type, checklist } = tread;
  // The checklist section depends on this array alone, and it reads checklist!.name without a
  // check. That relies on optionsInOrder giving an empty array for a step that has no checklist.
  const options = optionsInOrder(tread);
  // The step type picks the icon from treadTypeIcons and its title from the form texts, so both
  // need an entry for each type. A missing or empty description leaves out its whole section,
  // title included. Checklist texts turn truncation off so that long items can be read in full.
  return (
    <StepCard
      name={name}
      icon={<ActionIcon icon={treadTypeIcons[type]} color="blue" title={t(`processes:components.form.treads.title.${type}`)} />}
      side={
        <>
          <Responsible tread={tread} />
          <SelfApproved tread={tread} />
          <FormsOrTests tread={tread} processId={processId} />
        </>
      }
    >
      {description && (
        <StepSection title={t(`${texts}.text.description`)}>
          <MarkdownViewer text={description} />
        </StepSection>
      )}
      {options.length > 0 && (
        <StepSection title={checklist!.name} isList>
          <InfoRows
            className="grid-cols-1"
            list={options.map(({ id, text }) => ({ id, icon: CheckmarkRegular, text, disableTruncate: true }))}
          />
        </StepSection>
      )}
    </StepCard>
  );
}
