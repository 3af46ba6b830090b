/*
 * Renders the form that picks a type of widget and sets its title, size, colour and filters, with
 * a live preview below the fields. The watched values decide which fields appear: filters need a
 * counter and a permission, while size and colour are hidden for widgets with their own component.
 * Choosing another type resets the dependent fields. On submit, the values become a widget that
 * goes to `send`, whose result tells whether the dialog may close.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { InferOutput } from "valibot";
import type { WidgetFilters, WidgetSize } from "#common/records/dashboard.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { useAuth, useCan } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { ColorSelectField } from "#kit/form/ColorSelectField.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { WidgetSize1x1Icon, WidgetSize2x1Icon } from "#kit/icons/glyphs.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import type { WidgetEntry } from "../store.ts";
import { widgetTypes } from "../widgets/types.ts";
import { FormTabs } from "./FormTabs.tsx";
import type { NewWidget } from "./useWidgetDialog.tsx";
import { toPayload } from "./widgetSettings.ts";
import { WidgetSample } from "./WidgetSample.tsx";

const texts = "dashboard:modals.addWidget";
const sizes = [
  { value: "1:1", label: "1x1", icon: <WidgetSize1x1Icon /> },
  { value: "2:1", label: "2x1", icon: <WidgetSize2x1Icon /> },
];

/**
 * The title is trimmed before it is checked, so a title of spaces counts as empty and surrounding
 * spaces don't count towards the 50 characters. Filters pass unchecked, and size and colour only
 * have to be strings.
 */
const schema = v.object({
  type: v.pipe(v.string(), v.nonEmpty(`${texts}.validation.type.required`)),
  // not "name", since the panel's form below the dialog has a field with that name
  title: v.pipe(v.string(), v.trim(), v.nonEmpty(`${texts}.validation.name.required`), v.maxLength(50, `${texts}.validation.name.max`)),
  size: v.string(),
  color: v.string(),
  filters: v.any(),
});
type Values = { type: string; title: string; size: string; color: string; filters: WidgetFilters };

export type WidgetFormProps = {
  /** The widget to edit. */
  item?: WidgetEntry;
  /** The types that the panel already contains. */
  existingTypes?: string[];
  /** Saves the widget. Resolves with true if the dialog may close. */
  send: (widget: NewWidget) => Promise<boolean>;
};

/** Returns the types that can be added: permitted ones, without those that a panel can contain only once and already has. */
function useTypes(existingTypes: string[]) {
  const { i18n } = useTranslation("dashboard");
  const translate = useMenuText();
  const { can } = useAuth();
  // With the sensitivity "base", labels that differ only in case or accents compare as equal. Such
  // labels keep the order of `widgetTypes()`, because the sort is stable.
  const collator = new Intl.Collator(i18n.language, { sensitivity: "base" });
  return Object.entries(widgetTypes())
    .filter(([type, widget]) => {
      // Types without `uniq` can be added again, however often the panel already contains them.
      const isDuplicate = widget.uniq && existingTypes.includes(type);
      const isPermitted = !widget.permissions || can({ required: widget.permissions });
      // diagrams have their own dialog
      return widget.type !== "diagram" && !isDuplicate && isPermitted;
    })
    .map(([value, { name }]) => ({ value, label: translate(name) }))
    .toSorted((one, other) => collator.compare(one.label, other.label));
}

/** Selects a widget, or edits a counter: its name, colour and filters. */
export function WidgetForm({ item, existingTypes = [], send }: WidgetFormProps) {
  const { t } = useTranslation("dashboard");
  const translate = useMenuText();
  const { getState } = useAppStore();
  const can = useCan();
  const types = useTypes(existingTypes);
  const methods = useForm<Values, unknown, InferOutput<typeof schema>>({
    mode: "all",
    resolver: formResolver(schema),
    defaultValues: {
      type: item?.type ?? "",
      title: item?.name ?? "",
      size: item?.size ?? "1:1",
      color: item?.payload.color ?? "gray",
      filters: item?.payload.filters ?? {},
    },
  });
  // Watching these four fields re-renders the form on each change, which keeps the preview and the
  // visible fields up to date. Filters are left out, because the filters tab watches them itself.
  const [type, title, size, color] = useWatch({ control: methods.control, name: ["type", "title", "size", "color"] });
  const widget = widgetTypes()[type];
  const isCounter = widget?.type === "custom";
  // One of the filter permissions is enough. Without any of them the form gets no filters tab, but
  // the stored filters stay in the form's values and are sent back unchanged.
  const canFilter = isCounter && (!widget.filterPermissions || can({ required: widget.filterPermissions, compare: "some" }));

  // The store is read with `getState` at the time of submitting, so records that were loaded while
  // the user chose filters are found, and the form does not re-render when records change. The
  // stored payload is passed along to supply names for records that are not in the store.
  useDialogForm(methods, async ({ type, title, size, color, filters }) => {
    const common = { type, name: title, size: size as WidgetSize };
    // Only counters have settings. For other types the colour and filters of the form are dropped
    // and the payload is empty.
    if (widgetTypes()[type]?.type !== "custom") return send({ ...common, payload: {} });
    return send({ ...common, payload: { color, ...(await toPayload(type, filters, getState().records, item?.payload)) } });
  });

  // Everything that depends on the type is reset before `commit` is called. Otherwise filters
  // chosen for the previous type would be submitted with the new one. The title is replaced by the
  // new type's label, even if the user had typed another, and is validated at once so that an
  // earlier "required" error disappears.
  function selectType(next: string, commit: () => void) {
    // "3:2" is missing from `sizes`, but the size field is not shown for these types, so the user
    // never sees a value without an option.
    const hasOwnComponent = widgetTypes()[next]?.type === "base";
    methods.setValue("size", hasOwnComponent ? "3:2" : "1:1");
    methods.setValue("color", "gray");
    methods.setValue("filters", {});
    methods.setValue("title", types.find(({ value }) => value === next)?.label ?? "", { shouldValidate: true });
    commit();
  }
  const label = (field: string) => t(`${texts}.fieldLabel.${field}`);
  return (
    <FormWrapper methods={methods} className="px-5 pb-5">
      <FormTabs type={canFilter ? type : undefined}>
        <InputSelectField
          name="type"
          label={label("type")}
          placeholder={t(`${texts}.title.add`)}
          required
          options={types}
          disabled={!!item}
          onChange={selectType}
        />
        <InputTextField name="title" label={label("name")} required markDirty={!!item} />
        {widget?.type !== "base" && (
          <div className={`grid gap-5 ${item ? "" : "sm:grid-cols-2"}`}>
            {!item && <InputSelectField name="size" label={label("size")} required options={sizes} needUnregister={false} />}
            <ColorSelectField name="color" label={label("colorIndicator")} required withoutNoColor markDirty={!!item} />
          </div>
        )}
        {isCounter && <Alert severity="info">{translate(widget.descriptionKey)}</Alert>}
        <WidgetSample {...{ type, name: title, color, size }} />
      </FormTabs>
    </FormWrapper>
  );
}
