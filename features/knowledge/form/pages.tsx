/*
 * Binds the knowledge section and its form to the shared form page, once for creating and once for
 * editing.
 */
import { RecordFormPage } from "#kit/section/RecordFormPage.tsx";
import { knowledge } from "../store.ts";
import { KnowledgeForm } from "./KnowledgeForm.tsx";

export const KnowledgeCreatePage = () => <RecordFormPage section={knowledge} form={KnowledgeForm} isNew />;
export const KnowledgeEditPage = () => <RecordFormPage section={knowledge} form={KnowledgeForm} />;
