import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Pdf from 'react-native-pdf';
import { discardFile } from '@/platform/files';
import type { PdfViewProps } from './types';

/** The pages of a PDF, one below the other. */
export function PdfView({ address, onLoad, onFailure }: PdfViewProps) {
  // The file is deleted afterwards. The library would leave it in the cache, and contracts contain names and identity
  // numbers.
  const [file, setFile] = useState<string>();
  useEffect(() => (file ? () => discardFile(file) : undefined), [file]);
  return (
    <Pdf
      source={{ uri: address, cache: false }}
      trustAllCerts={false}
      renderActivityIndicator={() => <View />}
      onLoadComplete={(_pages, path) => {
        setFile(`file://${path}`);
        onLoad();
      }}
      onError={onFailure}
      style={styles.pages}
    />
  );
}

const styles = StyleSheet.create({ pages: { flex: 1, backgroundColor: 'transparent' } });
