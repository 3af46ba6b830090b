/*
 * Shows the shared dictionary list for genders and hands it a renderer that draws a gender's icon.
 */
import type { Gender } from "#common/records/gender.ts";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { GenderSymbol } from "./GenderSymbol.tsx";
import { genders } from "./store.ts";

const renderIcon = ({ icon }: Gender) => <GenderSymbol icon={icon} fontSize={20} />;

export const GendersList = () => <DictionaryListPage of={genders} afterNote={renderIcon} />;
