import i18next from "i18next";
import { translate } from "#core/i18n/translator.ts";
import { fieldErrorsOf, type RequestError } from "#core/requests/errors.ts";

/** Returns the label of a property in the feature's form. */
function propertyName(feature: string, property: string) {
  const texts = [
    `${feature}:components.form.fieldLabel.${property}`,
    `${feature}:components.form.sectionTitle.${property}`,
    // Relations are labelled by their own section: "departmentId" by that of "departments", and "steps" by that of "steps".
    `${property.replace(/(Id|s)?$/, "s")}:components.singleSelectField.label`,
  ];
  const existing = texts.find((key) => i18next.exists(key));
  return existing && translate(existing);
}

/** Describes the validation errors of a response, with the names of their fields. */
export const describeFieldErrors = (feature: string, error: RequestError) =>
  Object.entries(fieldErrorsOf(error))
    .map(([property, messages]) => [propertyName(feature, property), messages.join(", ")].filter(Boolean).join(": "))
    .join("; ");
