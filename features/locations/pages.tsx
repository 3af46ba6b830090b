import { Navigate, useParams } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { useProfile } from "#features/profile/public.ts";
import { sectionPages } from "#kit/section/sectionPages.tsx";
import { LocationsForm } from "./LocationsForm.tsx";
import { LocationsInfoPage } from "./LocationsInfoPage.tsx";
import { LocationsListPage } from "./LocationsListPage.tsx";
import { locations } from "./store.ts";

const { Edit: EditPage, ...pages } = sectionPages(locations, { List: LocationsListPage, Form: LocationsForm, View: LocationsInfoPage });
export const { Root, List, Create, View } = pages;

/** Leads those away who may change only the office in which they work, once it is known which that is. */
export function Edit() {
  const { id } = useParams();
  const { data: profile } = useProfile();
  const mayChangeAll = useCan()("locations.module.other.write");
  const isOthers = !!profile && profile.locationId !== id;
  return isOthers && !mayChangeAll ? <Navigate to={locations.address} replace /> : <EditPage />;
}
