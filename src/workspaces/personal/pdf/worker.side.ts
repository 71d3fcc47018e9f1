// Reads the PDF while the page goes on. What the page's head gives to older engines doesn't reach a worker.
import "@/core/olderArrays.side";
import "pdfjs-dist/legacy/build/pdf.worker.mjs";
