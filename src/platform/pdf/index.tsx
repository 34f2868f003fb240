import { StyleSheet } from 'react-native';
import Pdf from 'react-native-pdf';
import type { PdfViewProps } from './types';

/** The pages of a PDF, one below the other. */
export const PdfView = ({ address, onLoad, onFailure }: PdfViewProps) => (
  <Pdf source={{ uri: address, cache: false }} onLoadComplete={onLoad} onError={onFailure} style={styles.pages} />
);

const styles = StyleSheet.create({ pages: { flex: 1, backgroundColor: 'transparent' } });
