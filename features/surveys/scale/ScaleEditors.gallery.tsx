/*
 * Shows the scale field in the gallery, once without a type and then once for each listed type.
 * Each entry wraps the field in its own form, which starts with the default payload of its type
 * and validates on change.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import type { FieldValues } from "react-hook-form";
import { looseObject } from "valibot";
import type { ScaleType } from "#common/kinds.ts";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { withFormRules } from "#kit/form/formRules.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import { defaultPayloads } from "./defaultPayloads.ts";
import { findScaleErrors } from "./findScaleErrors.ts";
import { SurveysScaleField } from "./SurveysScaleField.tsx";

const keyPrefix = "surveys:components.forms.validation";
/**
 * The loose empty object accepts any fields, so the errors come from `findScaleErrors` alone.
 */
const rules = formResolver(withFormRules<FieldValues>(looseObject({}), ({ scale }) => findScaleErrors(scale, keyPrefix)));

/**
 * Without a type the scale starts as null, which makes the field show the type selection instead
 * of an editor.
 */
const editor = (type?: ScaleType) => () => (
  <GalleryForm mode="onChange" resolver={rules} defaultValues={{ scale: type ? { type, payload: defaultPayloads[type]() } : null }}>
    <div className="md:col-span-full">
      <SurveysScaleField markDirty />
    </div>
  </GalleryForm>
);

export default gallery("Scale editors", {
  "No type yet": editor(),
  Mood: editor("mood"),
  Icons: editor("iconic"),
  Words: editor("choice"),
  Numbers: editor("rating"),
  Slider: editor("slider"),
  Options: editor("custom"),
});
