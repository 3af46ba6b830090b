/*
 * Shows three password fields in one form: one with a generate button and change marking, one
 * given an error, and one that is disabled together with its button.
 */
import { gallery } from "../gallery/gallery.ts";
import { GalleryForm } from "./GalleryForm.tsx";
import { PasswordField } from "./PasswordField.tsx";

const Passwords = () => (
  <GalleryForm errors={{ repeat: "Passwords do not match" }}>
    <PasswordField name="password" label="Password" isGenerate markDirty autoComplete="new-password" />
    <PasswordField name="repeat" label="Repeat password" autoComplete="new-password" />
    <PasswordField name="closed" label="Set elsewhere" isGenerate disabled />
  </GalleryForm>
);

export default gallery("Password", { Passwords });
