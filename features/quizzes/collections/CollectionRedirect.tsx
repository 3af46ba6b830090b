import { Navigate, useParams } from "react-router";
import { questionsUrl } from "../questions/questionsUrl.ts";

/** Redirects from a collection to the list of its questions. */
export const CollectionRedirect = () => <Navigate to={questionsUrl(useParams().questionCollectionId)} replace />;
