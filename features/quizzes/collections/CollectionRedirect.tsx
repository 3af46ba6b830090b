import { Navigate, useParams } from "react-router";
import { questionsIn } from "../questions/inCollection.ts";

/** Redirects from a collection to the list of its questions. */
export const CollectionRedirect = () => <Navigate to={questionsIn(useParams().questionCollectionId)} replace />;
