/*
 * Opens the document viewer with the page's whole query string.
 */
import { openViewer } from "../widgets/docviewer/viewer";

openViewer(location.search);
